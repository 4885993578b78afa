#pragma once

// Letters that bring what a place in the world boss's ranking earns. They hold no item: their
// amount is the place, and the game knows the rest.
struct PlaceLetter {
  static constexpr const char* day = "WorldBossDay";
  static constexpr const char* week = "WorldBossWeek";
};
