#include "engine/draw/Painting.h"

#include <SDL.h>

#include <algorithm>
#include <exception>

#include "engine/core/Helpers.h"
#include "engine/core/Log.h"
#include "engine/draw/PngPicture.h"
#include "engine/draw/SvgPicture.h"

namespace {

// Less is painted before another thread has come to help.
constexpr int pixelsInStrip = 100'000;
// Each reads the whole drawing anew.
constexpr int mostStrips = 10;

bool IsPng(const std::string& file) { return file.ends_with(".png"); }

int CountStrips(const Painting::Order& order) {
  // Read in one go.
  if (IsPng(order.file)) return 1;
  return std::clamp(order.width * order.height / pixelsInStrip, 1,
                    std::min(order.height, mostStrips));
}

}  // namespace

Painting::Painting(Order given) : order(std::move(given)), strips(CountStrips(order)) {}

std::shared_ptr<Painting> Painting::Begin(Order order) {
  const auto painting = std::make_shared<Painting>(std::move(order));
  for (int i = 0; i < painting->strips; ++i) Helpers::Later([painting] { painting->PaintStrip(); });
  return painting;
}

bool Painting::PaintStrip() {
  const int strip = begun.fetch_add(1);
  if (strip >= strips) return false;
  std::call_once(hasRoom, [this] { pixels.resize(CountPixels()); });
  const int first = order.height * strip / strips, end = order.height * (strip + 1) / strips;
  try {
    if (IsPng(order.file))
      PngPicture(order.file).Paint(order.width, order.height, order.dye, pixels.data());
    else
      SvgPicture(order.file, order.part)
          .Paint(order.width, order.height, first, end, order.dye,
                 &pixels[static_cast<size_t>(first) * order.width]);
  } catch (const std::exception& error) {
    // Nothing is to be seen of it, and the game goes on.
    if (strip == 0) Log::Error(error.what());
    // What SDL has kept for this thread to say.
    SDL_TLSCleanup();
  }
  if (painted.fetch_add(1) + 1 < strips) return true;
  texture =
      std::make_shared<const Texture>(order.width, order.height, std::move(pixels), order.repeats);
  isDone = true;
  isDone.notify_all();
  return true;
}

TexturePtr Painting::Finish() {
  while (PaintStrip()) continue;
  isDone.wait(false);
  return texture;
}
