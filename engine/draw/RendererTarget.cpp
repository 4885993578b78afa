#include "engine/draw/RendererTarget.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>

#include "engine/core/Log.h"

namespace {

// Some ten seconds.
constexpr int framesKept = 600;
// Of a texture that goes on beyond its edges, along one side of a triangle.
constexpr int mostRepeats = 256;

SDL_BlendMode Compose(SDL_BlendFactor from, SDL_BlendFactor to, SDL_BlendFactor fromAlpha,
                      SDL_BlendFactor toAlpha) {
  return SDL_ComposeCustomBlendMode(from, to, SDL_BLENDOPERATION_ADD, fromAlpha, toAlpha,
                                    SDL_BLENDOPERATION_ADD);
}

// Colours have their alpha multiplied in already.
const SDL_BlendMode layOver = Compose(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);
const SDL_BlendMode addLight =
    Compose(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE);
const SDL_BlendMode cutOut = Compose(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA,
                                     SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA);

SDL_Color ToColor(const Color& color) {
  const auto byte = [](float share) {
    return static_cast<uint8_t>(std::clamp(share, 0.f, 1.f) * 255 + 0.5f);
  };
  const float alpha = std::clamp(color.a, 0.f, 1.f);
  return {byte(std::min(color.r, 1.f) * alpha), byte(std::min(color.g, 1.f) * alpha),
          byte(std::min(color.b, 1.f) * alpha), byte(alpha)};
}

// What lies of the shape between from and from + 1 of the texture's repetitions.
std::vector<DrawVertex> Slice(std::vector<DrawVertex> shape, float Vec2::*axis, float from) {
  for (const float sign : {1.f, -1.f}) {
    const float edge = sign > 0 ? from : from + 1;
    std::vector<DrawVertex> kept;
    for (size_t i = 0; i < shape.size(); ++i) {
      const DrawVertex &one = shape[i], &next = shape[(i + 1) % shape.size()];
      const float inside = (one.uv.*axis - edge) * sign, nextInside = (next.uv.*axis - edge) * sign;
      if (inside >= 0) kept.push_back(one);
      if ((inside > 0 && nextInside < 0) || (inside < 0 && nextInside > 0))
        kept.push_back(Lerp(one, next, inside / (inside - nextInside)));
    }
    shape = std::move(kept);
  }
  return shape;
}

// Cards only draw a texture once: a triangle that shows it several times is cut where it begins
// anew.
void CutRepeats(std::span<const DrawVertex> vertices, std::span<const uint16_t> indices,
                std::vector<DrawVertex>& cut, std::vector<int>& order) {
  const auto range = [](const std::vector<DrawVertex>& shape, float Vec2::*axis) {
    const auto [low, high] = std::minmax_element(
        shape.begin(), shape.end(),
        [axis](const DrawVertex& a, const DrawVertex& b) { return a.uv.*axis < b.uv.*axis; });
    const float first = std::floor(low->uv.*axis), end = std::ceil(high->uv.*axis);
    return std::pair(first, std::min(std::max(end, first + 1), first + mostRepeats));
  };
  for (size_t i = 0; i + 3 <= indices.size(); i += 3) {
    const std::vector<DrawVertex> triangle{vertices[indices[i]], vertices[indices[i + 1]],
                                           vertices[indices[i + 2]]};
    const auto [left, right] = range(triangle, &Vec2::x);
    for (float u = left; u < right; ++u) {
      const auto column = Slice(triangle, &Vec2::x, u);
      if (column.size() < 3) continue;
      const auto [top, bottom] = range(column, &Vec2::y);
      for (float v = top; v < bottom; ++v) {
        const auto piece = Slice(column, &Vec2::y, v);
        const int first = static_cast<int>(cut.size());
        for (DrawVertex vertex : piece) {
          vertex.uv -= {u, v};
          cut.push_back(vertex);
        }
        for (int corner = 2; corner < static_cast<int>(piece.size()); ++corner)
          order.insert(order.end(), {first, first + corner - 1, first + corner});
      }
    }
  }
}

}  // namespace

void RendererTarget::Free::operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }

RendererTarget::RendererTarget(SDL_Renderer& renderer) : renderer(renderer) {
  SDL_GetRendererOutputSize(&renderer, &width, &height);
  const Handle sheet = TakeSheet();
  for (const SDL_BlendMode mode : {layOver, addLight, cutOut})
    if (!sheet || SDL_SetTextureBlendMode(sheet.get(), mode) != 0)
      throw std::runtime_error(std::string("the graphics card cannot draw the game: ") +
                               SDL_GetError());
}

RendererTarget::~RendererTarget() = default;

RendererTarget::Handle RendererTarget::TakeSheet() {
  if (!spare.empty()) {
    Handle sheet = std::move(spare.back());
    spare.pop_back();
    return sheet;
  }
  return Handle(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                  width, height));
}

void RendererTarget::DrawOnto(SDL_Texture* sheet) {
  SDL_SetRenderTarget(&renderer, sheet);
  ApplyClip();
}

void RendererTarget::ApplyClip() {
  const SDL_Rect area{clip[0], clip[1], clip[2], clip[3]};
  SDL_RenderSetClipRect(&renderer, &area);
}

void RendererTarget::Begin(Color clear) {
  int newWidth, newHeight;
  SDL_GetRendererOutputSize(&renderer, &newWidth, &newHeight);
  while (sheets.size() > 1) {
    spare.push_back(std::move(sheets.back()));
    sheets.pop_back();
  }
  if (newWidth != width || newHeight != height || sheets.empty()) {
    width = std::max(1, newWidth);
    height = std::max(1, newHeight);
    sheets.clear();
    spare.clear();
    sheets.push_back(TakeSheet());
  }
  clip = {0, 0, width, height};
  DrawOnto(sheets.front().get());
  const SDL_Color color = ToColor(clear);
  SDL_SetRenderDrawColor(&renderer, color.r, color.g, color.b, color.a);
  SDL_RenderClear(&renderer);
  if (++frame % 64 == 0) ForgetUnused();
}

void RendererTarget::ForgetUnused() {
  std::erase_if(copies, [this](const auto& entry) {
    return entry.second.original.expired() || entry.second.lastUse + framesKept < frame;
  });
}

SDL_Texture* RendererTarget::Upload(const TexturePtr& texture) {
  Copy& copy = copies[texture->Id()];
  copy.lastUse = frame;
  if (!copy.original.expired()) return copy.handle.get();
  copy.original = texture;
  copy.handle.reset(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                      texture->Width(), texture->Height()));
  if (!copy.handle) {
    Log::Error(std::string("a picture does not fit on the graphics card: ") + SDL_GetError());
    return nullptr;
  }
  SDL_UpdateTexture(copy.handle.get(), nullptr, texture->Pixels().data(), texture->Width() * 4);
  SDL_SetTextureScaleMode(copy.handle.get(), SDL_ScaleModeLinear);
  return copy.handle.get();
}

void RendererTarget::Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                               std::span<const uint16_t> indices, Blend blend) {
  SDL_Texture* copy = Upload(texture);
  if (!copy || clip[2] <= 0 || clip[3] <= 0) return;
  SDL_SetTextureBlendMode(copy, blend == Blend::Add ? addLight : layOver);

  std::vector<DrawVertex> cut;
  std::vector<int> order;
  if (texture->Repeats()) {
    CutRepeats(vertices, indices, cut, order);
    vertices = cut;
  } else {
    order.assign(indices.begin(), indices.end());
  }
  std::vector<SDL_Vertex> corners;
  corners.reserve(vertices.size());
  for (const DrawVertex& vertex : vertices)
    // SDL refuses to draw anything that looks even slightly beyond a texture's edge.
    corners.push_back({{vertex.position.x, vertex.position.y},
                       ToColor(vertex.color),
                       {std::clamp(vertex.uv.x, 0.f, 1.f), std::clamp(vertex.uv.y, 0.f, 1.f)}});
  SDL_RenderGeometry(&renderer, copy, corners.data(), static_cast<int>(corners.size()),
                     order.data(), static_cast<int>(order.size()));
}

void RendererTarget::SetClip(int x, int y, int clipWidth, int clipHeight) {
  clip = {x, y, clipWidth, clipHeight};
  ApplyClip();
}

void RendererTarget::PushLayer() {
  sheets.push_back(TakeSheet());
  DrawOnto(sheets.back().get());
  SDL_SetRenderDrawColor(&renderer, 0, 0, 0, 0);
  SDL_RenderClear(&renderer);
}

void RendererTarget::PopLayer(float alpha) {
  if (sheets.size() < 2) return;
  Handle sheet = std::move(sheets.back());
  sheets.pop_back();
  DrawOnto(sheets.back().get());
  const SDL_Color strength = ToColor({1, 1, 1, alpha});
  SDL_SetTextureBlendMode(sheet.get(), layOver);
  SDL_SetTextureColorMod(sheet.get(), strength.r, strength.g, strength.b);
  SDL_SetTextureAlphaMod(sheet.get(), strength.a);
  SDL_RenderCopy(&renderer, sheet.get(), nullptr, nullptr);
  SDL_SetTextureColorMod(sheet.get(), 255, 255, 255);
  SDL_SetTextureAlphaMod(sheet.get(), 255);
  spare.push_back(std::move(sheet));
}

void RendererTarget::PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                              std::span<const uint16_t> indices) {
  if (sheets.size() < 2) return;
  PushLayer();
  Triangles(shape, vertices, indices, Blend::Normal);
  // First the mask onto the layer, then what is left of the layer onto what lies below.
  for (const SDL_BlendMode mode : {cutOut, layOver}) {
    Handle sheet = std::move(sheets.back());
    sheets.pop_back();
    DrawOnto(sheets.back().get());
    SDL_SetTextureBlendMode(sheet.get(), mode);
    SDL_RenderCopy(&renderer, sheet.get(), nullptr, nullptr);
    spare.push_back(std::move(sheet));
  }
}

void RendererTarget::End() {
  SDL_SetRenderTarget(&renderer, nullptr);
  SDL_SetTextureBlendMode(sheets.front().get(), SDL_BLENDMODE_NONE);
  SDL_RenderCopy(&renderer, sheets.front().get(), nullptr, nullptr);
  SDL_RenderPresent(&renderer);
}

TexturePtr RendererTarget::Read() {
  std::vector<uint32_t> pixels(static_cast<size_t>(width) * height);
  SDL_SetRenderTarget(&renderer, sheets.front().get());
  SDL_RenderReadPixels(&renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
  SDL_SetRenderTarget(&renderer, nullptr);
  return std::make_shared<const Texture>(width, height, std::move(pixels));
}
