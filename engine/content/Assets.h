#pragma once

#include <string>
#include <string_view>
#include <vector>

// The files behind templates, scenes and data assets.
class Assets {
 public:
  // Makes every template, scene and data asset there is, without running any hook, and gives what
  // is wrong with them, each with its file, line and field.
  static std::vector<std::string> Check();

  // The data assets of a class, whoever names them. What variants have in common is none.
  static std::vector<std::string> NamesOf(std::string_view dataClass);

  // Takes a template, scene or data asset from a text instead of its file, as tests do. `folder` is
  // "templates", "scenes" or "data".
  static void Define(std::string_view folder, std::string_view name, std::string_view xml);
  // Forgets what was loaded and defined.
  static void Reset();

  // Takes in another folder of XML files: how one of them is read, which tells its faults, and how
  // all are forgotten.
  static bool AddKind(const char* folder, void (*check)(std::string_view name), void (*forget)());
};
