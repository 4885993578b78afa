/*
 * Learns both sides of a PNG from its first 24 bytes and later decodes the whole file into the
 * caller's pixels in the dye's colour, refusing a picture whose size is not the one asked for.
 */
#include "engine/draw/PngPicture.h"

#include <SDL_image.h>

#include <array>
#include <fstream>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/core/Log.h"
#include "engine/draw/Dye.h"
#include "engine/draw/PixelRow.h"
#include "engine/draw/Texture.h"
#include "engine/system/Storage.h"

PngPicture::PngPicture(std::string name) : file(std::move(name)) {
  // Its signature, then the head of its first piece, which begins with both sides.
  constexpr std::string_view signature = "\x89PNG\r\n\x1a\n";
  constexpr size_t sides = 16;
  // Stays zero where the file is missing or too short, so that the check of the signature or of a
  // side then fails.
  std::array<char, sides + 8> start{};
  std::ifstream(file, std::ios::binary).read(start.data(), start.size());
  if (!std::string_view(start.data(), start.size()).starts_with(signature)) Fail("is no PNG");
  const auto side = [&](size_t at) {
    uint32_t length = 0;
    // The highest byte comes first: 0, 0, 2, 128 gives 2 * 256 + 128 = 640. Without the cast a
    // char could be negative and set all the bits above it.
    for (size_t i = at; i < at + 4; ++i) length = length << 8 | static_cast<uint8_t>(start[i]);
    constexpr uint32_t most = 4096;
    if (length == 0 || length > most) Fail("has a side of " + std::to_string(length) + " pixels");
    return static_cast<float>(length);
  };
  size = {side(sides), side(sides + 4)};
}

void PngPicture::Fail(const std::string& what) const {
  throw std::runtime_error(file + ": " + what);
}

void PngPicture::Paint(int width, int height, const Dye& dye, uint32_t* pixels) const {
  // Its first use makes the reader ready, which several threads must not do at once.
  [[maybe_unused]] static const int readers = IMG_Init(IMG_INIT_PNG);
  const std::string content = ReadFile(file).value_or("");
  // This only borrows the bytes, so content must live until the source is closed.
  SDL_RWops* const source = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
  SDL_Surface* read = source ? IMG_LoadPNG_RW(source) : nullptr;
  if (source) SDL_RWclose(source);
  if (!read) Fail(SDL_GetError());
  if (content.find("IEND") == std::string::npos) Log::Error(file + ": the picture is cut off");
  const TexturePtr whole = Texture::Take(read);
  // TintRow is given the picture's own count of pixels, so a larger one would write past the size
  // that the caller named.
  if (whole->Width() != width || whole->Height() != height) Fail("has another size than before");
  const auto byte = [](float share) { return static_cast<uint32_t>(share * 255 + 0.5f) & 255; };
  TintRow(whole->Pixels().data(), pixels, static_cast<int>(whole->Pixels().size()),
          255u << 24 | byte(dye.color.r) << 16 | byte(dye.color.g) << 8 | byte(dye.color.b));
}
