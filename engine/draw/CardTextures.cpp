/*
 * Keeps copies of textures on the graphics card, small ones packed into shared pages, large or
 * repeating ones in textures of their own. Find looks a texture up by its id, uploads it on first
 * sight, notes the frame and counts how often drawing moves to another shared page. NextFrame
 * reads that count before clearing it, so it belongs after a frame's drawing, when no place handed
 * out by Find is needed any more.
 */
#include "engine/draw/CardTextures.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/core/Log.h"

namespace {

// Some ten seconds.
constexpr int copyFramesKept = 600;
constexpr int mostPageSize = 2048;
// Along one side. Letters come on pages of their own that are almost as large.
constexpr int mostShared = 520;
constexpr size_t mostPages = 4;
constexpr int mostChanges = 12;

// With a rim of its own outermost pixels, so that no neighbour shines in at its edges.
std::vector<uint32_t> WithRim(const Texture& texture) {
  // A texture of 3 by 2 pixels becomes 5 by 4: y runs from -1 to 2, which the clamp turns into
  // rows 0, 0, 1, 1. It needs at least one pixel each way.
  const int width = texture.Width(), height = texture.Height();
  std::vector<uint32_t> pixels;
  pixels.reserve(static_cast<size_t>(width + 2) * (height + 2));
  for (int y = -1; y <= height; ++y) {
    const auto row = texture.Pixels().begin() + std::clamp(y, 0, height - 1) * width;
    pixels.push_back(row[0]);
    pixels.insert(pixels.end(), row, row + width);
    pixels.push_back(row[width - 1]);
  }
  return pixels;
}

}  // namespace

void CardTextures::Free::operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }

CardTextures::CardTextures(SDL_Renderer& renderer) : renderer(renderer), packedAt(-copyFramesKept) {
  SDL_RendererInfo card;
  SDL_GetRendererInfo(&renderer, &card);
  // None of these are told where there is no limit.
  const auto limit = [](int told) { return told > 0 ? told : mostPageSize; };
  pageSize =
      std::min({mostPageSize, limit(card.max_texture_width), limit(card.max_texture_height)});
}

CardTextures::~CardTextures() = default;

CardTextures::Handle CardTextures::Create(int width, int height) {
  Handle made(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                width, height));
  if (made)
    SDL_SetTextureScaleMode(made.get(), SDL_ScaleModeLinear);
  else
    Log::Error(std::string("a picture does not fit on the graphics card: ") + SDL_GetError());
  return made;
}

CardTextures::Place CardTextures::Find(const TexturePtr& texture) {
  const auto [entry, isNew] = copies.try_emplace(texture->Id());
  Copy& copy = entry->second;
  if (isNew) {
    copy.original = texture;
    Upload(*texture, copy);
  }
  copy.lastUse = frame;
  if (!copy.own && copy.place.page != last) {
    ++changes;
    last = copy.place.page;
  }
  return copy.place;
}

void CardTextures::Upload(const Texture& texture, Copy& copy) {
  copy.width = texture.Width();
  copy.height = texture.Height();
  // A repeating texture cannot share a page, since coordinates beyond its edge would reach its
  // neighbours.
  if (texture.Repeats() || std::max(copy.width, copy.height) > mostShared) {
    copy.own = Create(copy.width, copy.height);
    copy.place = {copy.own.get(), {0, 0}, {1, 1}};
    if (copy.own)
      SDL_UpdateTexture(copy.own.get(), nullptr, texture.Pixels().data(), copy.width * 4);
    return;
  }
  copy.place = Reserve(copy.width, copy.height);
  if (!copy.place.page) return;
  // The place starts inside the rim. On a page of 2048 the first copy starts at 1/2048, which
  // rounds back to pixel 1, so the area to fill begins at 0.
  const auto pixel = [&](float share) { return static_cast<int>(std::lround(share * pageSize)); };
  const SDL_Rect area{pixel(copy.place.start.x) - 1, pixel(copy.place.start.y) - 1, copy.width + 2,
                      copy.height + 2};
  SDL_UpdateTexture(copy.place.page, &area, WithRim(texture).data(), area.w * 4);
}

CardTextures::Place CardTextures::Reserve(int width, int height) {
  // Pages of letters are made anew with every new letter. What this frame has shown is still to be
  // drawn.
  const auto left = std::ranges::find_if(copies, [&](const auto& entry) {
    // The entry now being filled has its size already but no page yet, so it cannot be taken for a
    // free place.
    const Copy& copy = entry.second;
    return copy.width == width && copy.height == height && copy.place.page && !copy.own &&
           copy.lastUse < frame && copy.original.expired();
  });
  if (left != copies.end()) {
    const Place place = left->second.place;
    // The old entry gives up its place, or the next texture of this size would be put on top of
    // this one.
    left->second.place = {};
    return place;
  }

  const int wide = width + 2, high = height + 2;
  const auto beginRow = [](Page& page) {
    page.y += page.rowHeight;
    page.x = page.rowHeight = 0;
  };
  // The row is ended before the height is tested, because that moves y. A picture of 100 by 50
  // takes up 102 by 52.
  if (!pages.empty() && pages.back().x + wide > pageSize) beginRow(pages.back());
  if (pages.empty() || pages.back().y + high > pageSize) {
    Handle texture = Create(pageSize, pageSize);
    if (!texture) return {};
    pages.push_back({std::move(texture)});
  }
  Page& page = pages.back();
  const float share = 1 / static_cast<float>(pageSize);
  const Place place{page.texture.get(),
                    Vec2{static_cast<float>(page.x + 1), static_cast<float>(page.y + 1)} * share,
                    Vec2{static_cast<float>(width), static_cast<float>(height)} * share};
  page.x += wide;
  page.rowHeight = std::max(page.rowHeight, high);
  return place;
}

bool CardTextures::IsScattered() const {
  if (changes <= mostChanges) return false;
  int64_t seen = 0;
  for (const auto& [id, copy] : copies)
    if (copy.lastUse == frame && !copy.own) seen += (copy.width + 2) * (copy.height + 2);
  // Rows leave some room unused.
  return seen < static_cast<int64_t>(pageSize) * pageSize * 3 / 4;
}

void CardTextures::NextFrame() {
  if (frame - packedAt >= copyFramesKept && (pages.size() > mostPages || IsScattered())) {
    // Shared copies go together with the pages they point into, and Find uploads each again when
    // it is next asked for.
    std::erase_if(copies, [](const auto& entry) { return !entry.second.own; });
    pages.clear();
    packedAt = frame;
  }
  changes = 0;
  if (++frame % 64 != 0) return;
  // Looked at every 64 frames: a texture of its own last used in frame 0 goes in frame 640. Room
  // on a shared page is not freed here but taken over in Reserve.
  std::erase_if(copies, [this](const auto& entry) {
    const Copy& copy = entry.second;
    return copy.own && (copy.original.expired() || copy.lastUse + copyFramesKept < frame);
  });
}
