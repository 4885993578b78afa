#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/time/Date.h"

// Looks whether whoever does only what the game tells him ever gets stuck.
class GuideCheck {
 public:
  // Somebody's state as he saved it, for instance when a main quest came to him.
  struct Start {
    Date now;
    // Empty for a new player.
    std::string save;
    int quest = 0;
  };

  // VELDAN_STORAGE names that folder from now on.
  explicit GuideCheck(std::string folder, bool isAloud = false)
      : folder(std::move(folder)), isAloud(isAloud) {}

  // Has somebody play who knows the game, until so many quests have come to him or the road ends,
  // and keeps how each of them began.
  std::vector<Start> PlayQuests(size_t count, uint64_t seed) const;
  // From there on, so many seconds or until that quest is done. Tells what went wrong.
  std::string Follow(const Start& start, double seconds, bool isOneQuest, uint64_t seed = 1) const;

 private:
  // Makes it a new player's, or that one's.
  void Empty(const std::string& save) const;

  const std::string folder;
  const bool isAloud;
};
