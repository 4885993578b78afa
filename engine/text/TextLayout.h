#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/text/MarkedText.h"
#include "engine/text/TextStyle.h"

// Where each character of a text stands.
class TextLayout {
 public:
  // In lines no longer than the width, where the style lets it wrap; 0 is as long as they like.
  // The scale makes all of it smaller, also what has a size of its own.
  TextLayout(const MarkedText& words, const TextStyle& style, float width, float scale = 1);
  // In its place, made as small as the style allows to fit there.
  static TextLayout In(const Rect& place, const MarkedText& words, const TextStyle& style);

  struct Line {
    // Its pieces: from `first` on, and before `last`.
    size_t first;
    size_t last;
    float width;
    // The largest size on it.
    float size;
    // Where its letters start: from the text's upper left corner, then in its place.
    Vec2 start;
  };
  struct Spot {
    float size;
    // From the start of its line.
    float left;
    float width;
  };

  // Free room on either side of a sprite, for a size of 1.
  static constexpr float spriteAir = 0.06f;

  // What a piece covers in its place, as tall as its line.
  Rect Area(const Line& line, size_t piece) const;

  std::vector<Line> lines;
  // One for each piece.
  std::vector<Spot> spots;
  Vec2 size;

 private:
  // The share of its size at which it would fill the place.
  float RoomIn(const Rect& place) const;
  bool FitsIn(const Rect& place) const { return RoomIn(place) >= 0.999f; }
  void Break(const MarkedText& words, float width);
  // The same number of lines, as alike in length as can be.
  static TextLayout Balanced(TextLayout layout, const MarkedText& words, const TextStyle& style,
                             float width, float scale);

  // A word was too long for its line.
  bool breaksWords = false;
};
