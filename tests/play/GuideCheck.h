#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "framework/time/Date.h"

// Looks whether whoever does only what the game tells him ever gets stuck. Each call leaves
// VELDAN_STORAGE at a folder of its own.
class GuideCheck {
 public:
  // The player's files as they were when a main quest came to him.
  struct Start {
    int quest = 0;
    Date now;
    std::filesystem::path files;
  };

  explicit GuideCheck(std::filesystem::path folder, bool isAloud = false)
      : folder(std::move(folder)), isAloud(isAloud) {}

  // Has somebody play for so many days who knows the game, and keeps how each quest begins.
  std::vector<Start> PlayQuests(int days, uint64_t seed);
  // From there on, so many seconds or until that quest is done. Tells what went wrong.
  std::string Follow(const Start& start, double seconds, bool isOneQuest);

 private:
  const std::filesystem::path folder;
  const bool isAloud;
};
