#pragma once

// The dungeons that the player may enter, and what they give.
class DungeonModel {
 public:
  // Free tickets of the new day.
  static void DailyRefresh();
};
