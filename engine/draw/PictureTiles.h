#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/PixelArea.h"

// Tells one thing from another by all that went into its print.
inline uint64_t Mix(uint64_t print, uint64_t value) {
  print = (print ^ value) * 0x9e3779b97f4a7c15;
  return print ^ print >> 32;
}
inline uint64_t Mix(uint64_t print, const PixelArea& area) {
  const auto both = [](int one, int other) {
    return static_cast<uint64_t>(one) << 32 | static_cast<uint32_t>(other);
  };
  return Mix(Mix(print, both(area.left, area.top)), both(area.right, area.bottom));
}

// Knows by what is drawn on them which pieces of a picture will look other than before: only those
// need drawing.
class PictureTiles {
 public:
  static constexpr int width = 64, height = 32;

  // Nothing is known of the picture from here on.
  void Resize(int pictureWidth, int pictureHeight);

  // A new picture, on that ground.
  void Begin(uint32_t ground);
  // What is drawn there, or done with what was drawn. If it hides all below it, it is the shape of
  // that number, counted from 1.
  void Add(const PixelArea& area, uint64_t print, size_t cover = 0);

  // Some neighbours in a row, and the first shape that shows there: all before are hidden. Where it
  // is 0 the ground shows.
  struct Strip {
    PixelArea area;
    size_t first;
  };
  // Works out what must be drawn. The picture counts as drawn from then on.
  const std::vector<Strip>& FindChanged();
  // The same once more.
  const std::vector<Strip>& Changed() const { return changed; }

 private:
  struct Tile {
    uint64_t print = 0, drawn = 0;
    size_t first = 0;
  };

  PixelArea picture;
  int columns = 0;
  std::vector<Tile> tiles;
  std::vector<Strip> changed;
};
