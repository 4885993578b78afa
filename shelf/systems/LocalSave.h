#pragma once

#include <string>
#include <string_view>

// Encrypted texts, by name, in the app's private folder. A name is that of a file in it, without
// ending. Whatever goes wrong throws.
class LocalSave {
 public:
  static void WriteSaveFile(std::string_view json, const std::string& fileName);
  static std::string LoadSaveFile(const std::string& fileName);
};
