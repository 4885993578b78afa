#pragma once

#include <vector>

#include "engine/ui/Box.h"

// What they take of a width and of a height.
inline Vec2 Total(const Insets& insets) {
  return {insets.left + insets.right, insets.top + insets.bottom};
}

// Arranges boxes as the layout of the one above them says: a row, a column or a grid.
class BoxArranger {
 public:
  BoxArranger(const Box& above, const std::vector<Box*>& items) : above(above), items(items) {}

  // Gives each item its share of a room and returns what they take together. A room of 0 is as
  // large as they like.
  Vec2 Share(Vec2 room);
  // Puts them into the room, shared anew.
  void Place(const Rect& room);

 private:
  Vec2 ShareRow(Vec2 room);
  Vec2 ShareColumn(Vec2 room);
  size_t Columns() const;
  Vec2 ShareGrid(Vec2 room);
  void PlaceLine(const Rect& room, Vec2 taken);
  void PlaceGrid(const Rect& room, Vec2 taken);

  const Box& above;
  const std::vector<Box*>& items;
};
