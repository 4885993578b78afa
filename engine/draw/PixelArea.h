#pragma once

#include <algorithm>

// Whole pixels from the upper left; right and bottom lie outside.
struct PixelArea {
  int left = 0, top = 0, right = 0, bottom = 0;

  int Width() const { return right - left; }
  int Height() const { return bottom - top; }
  bool IsEmpty() const { return left >= right || top >= bottom; }
  bool Holds(const PixelArea& other) const {
    return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
  }
  // What both cover.
  PixelArea Cut(const PixelArea& other) const {
    return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
            std::min(bottom, other.bottom)};
  }
  PixelArea Around(const PixelArea& other) const {
    if (IsEmpty()) return other;
    return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right),
            std::max(bottom, other.bottom)};
  }
  PixelArea Moved(int x, int y) const { return {left + x, top + y, right + x, bottom + y}; }
  bool operator==(const PixelArea&) const = default;
};
