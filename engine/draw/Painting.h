#pragma once

#include <atomic>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Dye.h"
#include "engine/draw/Texture.h"

// A drawing on its way to its pixels. Helpers paint it, strip by strip, and whoever wants it now
// lends a hand.
class Painting {
 public:
  // What becomes of an SVG file, or of one part of it.
  struct Order {
    std::string file;
    std::string part;
    Dye dye;
    // In pixels.
    int width;
    int height;
    bool repeats;
  };
  static std::shared_ptr<Painting> Begin(Order order);

  explicit Painting(Order order);

  bool IsDone() const { return isDone; }
  // Waits for it, and helps. What cannot be painted is clear, and the log says why.
  TexturePtr Finish();

 private:
  // False when none is left to begin.
  bool PaintStrip();

  const Order order;
  const int strips;
  std::vector<uint32_t> pixels;
  std::atomic<int> begun = 0;
  std::atomic<int> painted = 0;
  std::atomic<bool> isDone = false;
  TexturePtr texture;
};
