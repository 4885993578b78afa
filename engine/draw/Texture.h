#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct SDL_Surface;

// Pixels as they are drawn: rows from the top, each pixel 0xAARRGGBB with its colour already
// multiplied by its alpha. Never changed once made, so that a target may keep its own copy.
class Texture {
 public:
  Texture(int width, int height, std::vector<uint32_t> pixels, bool repeats = false);
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  // What a loader of pictures made, which is freed. Throws where there is none.
  static std::shared_ptr<const Texture> Take(SDL_Surface* surface, bool repeats = false);
  // A white pixel, for plain shapes.
  static const std::shared_ptr<const Texture>& White();

  int Width() const { return width; }
  int Height() const { return height; }
  const std::vector<uint32_t>& Pixels() const { return pixels; }
  // Whether it goes on beyond its edges (ground that scrolls) or ends there.
  bool Repeats() const { return repeats; }
  // Which of its edges the picture reaches, as panels do; figures end before.
  struct Edges {
    bool left = false, top = false, right = false, bottom = false;
    bool Any() const { return left || top || right || bottom; }
  };
  const Edges& Reached() const { return reached; }
  // Whether nothing shows through it.
  bool IsOpaque() const { return isOpaque; }
  // Unlike that of any other texture of this run, also of those gone.
  uint64_t Id() const { return id; }

  // The same picture at half the size, for drawing it small without glitter. Made when first asked
  // for.
  const std::shared_ptr<const Texture>& Half() const;
  // The same picture without its colours. Made when first asked for.
  const std::shared_ptr<const Texture>& Grey() const;

  // As other programs take them: each colour in full, whatever its alpha.
  std::vector<uint32_t> PlainPixels() const;
  // Writes a PNG file as a person expects to see it; false where the file could not be written.
  bool SavePng(const std::string& path) const;

 private:
  int width;
  int height;
  std::vector<uint32_t> pixels;
  bool repeats;
  Edges reached;
  bool isOpaque;
  uint64_t id;
  mutable std::shared_ptr<const Texture> half;
  mutable std::shared_ptr<const Texture> grey;
};

using TexturePtr = std::shared_ptr<const Texture>;
