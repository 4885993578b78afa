#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The player's settings and other small things that this device remembers. A value of another type
// than asked for counts as none.
class Preferences {
 public:
  static bool Has(std::string_view key);
  static void Delete(std::string_view key);
  static void DeleteAll();

  static int32_t GetInt(std::string_view key, int32_t fallback = 0);
  static float GetFloat(std::string_view key, float fallback = 0);
  static std::string GetText(std::string_view key, std::string_view fallback = {});

  static void SetInt(std::string_view key, int32_t value);
  static void SetFloat(std::string_view key, float value);
  static void SetText(std::string_view key, std::string_view value);

  // Writes what has changed, if anything has. The engine calls it every frame. After a failure it
  // waits a while before it tries again.
  static void Save();
  // For the end of the run: now or never.
  static void Finish();
};
