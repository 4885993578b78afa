#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

#include "tests/Environment.h"

// A device of a program's own while it lives, with a new player: nobody's game is touched.
class SpareDevice {
 public:
  SpareDevice() = default;
  // With the player of that folder, as he is now.
  explicit SpareDevice(const std::string& player) : SpareDevice() {
    std::filesystem::copy(player, folder, std::filesystem::copy_options::recursive);
  }
  ~SpareDevice() {
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
  }

  const std::string& Folder() const { return folder; }

 private:
  static std::string MakeFolder() {
    std::string path = (std::filesystem::temp_directory_path() / "veldan-spare-XXXXXX").string();
    if (!mkdtemp(path.data())) throw std::runtime_error("cannot make " + path);
    return path;
  }

  const std::string folder = MakeFolder();
  const Environment storage{"VELDAN_STORAGE", folder};
};
