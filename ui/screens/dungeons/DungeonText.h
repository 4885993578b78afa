#pragma once

#include <string>

#include "engine/core/OrderedMap.h"
#include "engine/draw/Sprite.h"
#include "framework/time/Date.h"
#include "tables/dungeons/DungeonType.h"

class Text;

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
  // His place among those who fight it, and what that earns: "Daily 300  Weekly 1.50K", with
  // pictures. Both are empty while he has none.
  static std::string Place();
  static std::string Earnings();
  // Both in one line, which is not there without them.
  static void ShowStanding(Text& line);
  // Items with their pictures.
  static std::string Items(const OrderedMap<int64_t>& items);
  // The Korean midnight, wherever the player is.
  static Date NextTickets();
  // What he lacks to sweep any dungeon, by its key.
  static const char* WhyNoSweepAll();
  // Until he has a new week.
  static std::string TimeOfWorldBoss();
};
