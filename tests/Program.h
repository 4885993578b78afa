#pragma once

#include <filesystem>
#include <string>

// The game and its server are built beside the tests.
inline std::string Program(const std::string& name) {
  return (std::filesystem::read_symlink("/proc/self/exe").parent_path() / name).string();
}
