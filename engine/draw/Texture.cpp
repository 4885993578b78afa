/*
 * Holds a picture as premultiplied pixels and derives other forms from it. The constructor
 * measures edges and opacity once, which is enough because the pixels never change. Take, Half and
 * Grey all build through it, and the latter two keep their result for later calls. PlainPixels
 * undoes the premultiplying for SavePng.
 */
#include "engine/draw/Texture.h"

#include <SDL_image.h>

#include <algorithm>
#include <atomic>
#include <stdexcept>

Texture::Texture(int width, int height, std::vector<uint32_t> pixels, bool repeats)
    : width(width), height(height), pixels(std::move(pixels)), repeats(repeats) {
  static std::atomic<uint64_t> lastId = 0;
  id = ++lastId;
  // The parameter was moved from above, so only the member still has the pixels.
  if (width < 1 || height < 1 || this->pixels.size() != static_cast<size_t>(width) * height)
    throw std::invalid_argument("a texture's pixels must fill its width and height");
  // An edge pixel counts from alpha 0x61 on, so a faint rim does not reach the edge.
  const auto isSeen = [&](int x, int y) {
    constexpr uint32_t faint = 0x60;
    return this->pixels[static_cast<size_t>(y) * width + x] >> 24 > faint;
  };
  for (int x = 0; x < width; ++x) {
    reached.top |= isSeen(x, 0);
    reached.bottom |= isSeen(x, height - 1);
  }
  for (int y = 0; y < height; ++y) {
    reached.left |= isSeen(0, y);
    reached.right |= isSeen(width - 1, y);
  }
  // Only bits set in every pixel survive, so a single alpha of 0xfe keeps the top byte from being
  // 255.
  uint32_t common = ~0u;
  for (const uint32_t pixel : this->pixels) common &= pixel;
  isOpaque = common >> 24 == 255;
}

TexturePtr Texture::Take(SDL_Surface* surface, bool repeats) {
  if (!surface) throw std::runtime_error(SDL_GetError());
  SDL_Surface* plain = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_ARGB8888, 0);
  SDL_FreeSurface(surface);
  if (!plain) throw std::runtime_error(SDL_GetError());
  const int width = plain->w, height = plain->h;
  std::vector<uint32_t> pixels(static_cast<size_t>(width) * height);
  SDL_PremultiplyAlpha(width, height, SDL_PIXELFORMAT_ARGB8888, plain->pixels, plain->pitch,
                       SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
  SDL_FreeSurface(plain);
  return std::make_shared<const Texture>(width, height, std::move(pixels), repeats);
}

const TexturePtr& Texture::White() {
  static const TexturePtr white =
      std::make_shared<const Texture>(1, 1, std::vector<uint32_t>{0xffffffff});
  return white;
}

const TexturePtr& Texture::Half() const {
  if (half) return half;
  // Rounded up: 5 becomes 3, and 1 stays 1 instead of 0.
  const int halfWidth = (width + 1) / 2, halfHeight = (height + 1) / 2;
  std::vector<uint32_t> smaller(static_cast<size_t>(halfWidth) * halfHeight);
  for (int y = 0; y < halfHeight; ++y) {
    // With an odd size the last row or column counts twice.
    const uint32_t* upper = &pixels[static_cast<size_t>(2 * y) * width];
    const uint32_t* lower = &pixels[static_cast<size_t>(std::min(2 * y + 1, height - 1)) * width];
    for (int x = 0; x < halfWidth; ++x) {
      const int left = 2 * x, right = std::min(left + 1, width - 1);
      const uint32_t four[] = {upper[left], upper[right], lower[left], lower[right]};
      // Two channels are summed in each number, 16 bits apart: alpha and green in odd, red and
      // blue in even. Four times 255 plus 2 is 1022, which cannot spill into the neighbour. The 2
      // rounds: 10, 11, 11, 11 give 45 / 4 = 11.
      uint32_t odd = 0x00020002, even = 0x00020002;
      for (const uint32_t pixel : four) {
        odd += (pixel >> 8) & 0x00ff00ff;
        even += pixel & 0x00ff00ff;
      }
      smaller[static_cast<size_t>(y) * halfWidth + x] =
          ((odd << 6) & 0xff00ff00) | ((even >> 2) & 0x00ff00ff);
    }
  }
  half = std::make_shared<const Texture>(halfWidth, halfHeight, std::move(smaller), repeats);
  return half;
}

const TexturePtr& Texture::Grey() const {
  if (grey) return grey;
  std::vector<uint32_t> colourless = pixels;
  for (uint32_t& pixel : colourless) {
    // As bright as the eye takes red, green and blue to be.
    const uint32_t light =
        (((pixel >> 16) & 255) * 77 + ((pixel >> 8) & 255) * 150 + (pixel & 255) * 29) >> 8;
    // The weights add up to 256, so white stays 255, while opaque red becomes 0xff4c4c4c.
    pixel = (pixel & 0xff000000) | light * 0x00010101;
  }
  grey = std::make_shared<const Texture>(width, height, std::move(colourless), repeats);
  return grey;
}

std::vector<uint32_t> Texture::PlainPixels() const {
  std::vector<uint32_t> plain = pixels;
  for (uint32_t& pixel : plain) {
    const uint32_t alpha = pixel >> 24;
    // Zero cannot be divided by, and at 255 the colours are in full already.
    if (alpha == 0 || alpha == 255) continue;
    // Half of alpha is added to round: 64 at alpha 128 gives 16384 / 128 = 128. The limit keeps a
    // channel from spilling into the next.
    const auto full = [&](int shift) {
      return std::min(255u, (((pixel >> shift) & 255) * 255 + alpha / 2) / alpha) << shift;
    };
    pixel = alpha << 24 | full(16) | full(8) | full(0);
  }
  return plain;
}

bool Texture::SavePng(const std::string& path) const {
  std::vector<uint32_t> plain = PlainPixels();
  // The surface only borrows the pixels, so plain must outlive it.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32,
                                                            width * 4, SDL_PIXELFORMAT_ARGB8888);
  if (!surface) return false;
  const bool isWritten = IMG_SavePNG(surface, path.c_str()) == 0;
  SDL_FreeSurface(surface);
  return isWritten;
}
