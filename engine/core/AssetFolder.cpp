#include "engine/core/AssetFolder.h"

#include <cstdlib>
#include <filesystem>

namespace {

std::string Find() {
  namespace fs = std::filesystem;
  if (const char* named = std::getenv("VELDAN_ASSETS")) return named;
  std::error_code error;
  if (fs::is_directory("assets", error)) return "assets";
  for (fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
       folder.has_relative_path(); folder = folder.parent_path())
    if (fs::is_directory(folder / "assets", error)) return (folder / "assets").string();
  return "assets";
}

}  // namespace

const std::string& AssetFolder() {
  static const std::string folder = Find();
  return folder;
}
