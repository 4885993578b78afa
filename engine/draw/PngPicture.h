#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Math.h"

struct Dye;

// A picture in a PNG file. Whatever is wrong with the file is thrown as a sentence that names it.
class PngPicture {
 public:
  // Reads no more than how large it is.
  explicit PngPicture(std::string file);

  // In pixels.
  Vec2 Size() const { return size; }
  // That many, as a texture's. Nobody can tell its outlines from the rest, so the dye colours them
  // too. One that is cut off is shown as far as it goes, and the log tells of it.
  void Paint(int width, int height, const Dye& dye, uint32_t* pixels) const;

 private:
  [[noreturn]] void Fail(const std::string& what) const;

  std::string file;
  Vec2 size;
};
