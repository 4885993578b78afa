#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "tables/dungeons/DungeonType.h"

// How the page and the popup of a dungeon show the same things.
class DungeonText {
 public:
  // The name of its picture.
  static std::string Picture(DungeonType type);
  static SpritePtr TicketPicture(DungeonType type);
  // What he holds of what a day brings: "2/3".
  static std::string Tickets(DungeonType type);
  // Of the tower, or that there is none above.
  static std::string NextFloor();
  // To the world boss, this week.
  static std::string BestDamage();
  // Until he has a new week.
  static std::string TimeOfWorldBoss();
};
