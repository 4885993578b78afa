#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/draw/Dye.h"
#include "engine/draw/Texture.h"

// A drawing on its way to its pixels. Helpers paint it, strip by strip, and whoever wants it now
// lends a hand.
class Painting {
 public:
  // What becomes of a file, or of one part of an SVG. A PNG has its own size.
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
  size_t CountPixels() const { return size_t(order.width) * order.height; }
  // Waits for it, and helps. What cannot be painted is clear, and the log says why.
  TexturePtr Finish();

 private:
  // False when none is left to begin.
  bool PaintStrip();

  const Order order;
  const int strips;
  // Made by whoever begins, as that takes its time too.
  std::vector<uint32_t> pixels;
  std::once_flag hasRoom;
  std::atomic<int> begun = 0;
  std::atomic<int> painted = 0;
  std::atomic<bool> isDone = false;
  TexturePtr texture;
};
