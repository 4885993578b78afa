#pragma once

#include <string>

namespace Tandrel {
class ItemBox;
}

// How all that is gear looks on a tile, in lists and popups alike: equipment, skills and spirit
// stones, with the level and the copies for the next one.
class GearTile {
 public:
  // Whoever wants to hear of taps says so afterwards.
  static void Draw(Tandrel::ItemBox& box, const std::string& item);
  // With what calls for the player in a list of many: what is new, can rise, or is worn.
  static void DrawInList(Tandrel::ItemBox& box, const std::string& item);
};
