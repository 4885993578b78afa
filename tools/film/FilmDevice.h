#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// A device of the film's own, so that it plays with nobody's game.
class FilmDevice {
 public:
  FilmDevice() {
    if (!mkdtemp(folder.data())) throw std::runtime_error("no place for a game");
    setenv("VELDAN_STORAGE", folder.c_str(), 1);
  }
  ~FilmDevice() { std::filesystem::remove_all(folder); }

 private:
  std::string folder = (std::filesystem::temp_directory_path() / "veldan-film-XXXXXX").string();
};
