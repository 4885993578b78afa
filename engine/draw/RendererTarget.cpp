#include "engine/draw/RendererTarget.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>

#include "engine/core/Log.h"

namespace {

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

struct RendererTarget::Batch {
  SDL_Texture* texture = nullptr;
  Area clip;
  std::vector<SDL_Vertex> vertices;
  std::vector<int> order;
};

bool RendererTarget::Area::Holds(const Area& other) const {
  return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
}

RendererTarget::Area RendererTarget::Area::Cut(const Area& other) const {
  return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
          std::min(bottom, other.bottom)};
}

RendererTarget::Area RendererTarget::Area::Around(const Area& other) const {
  if (IsEmpty()) return other;
  return {std::min(left, other.left), std::min(top, other.top), std::max(right, other.right),
          std::max(bottom, other.bottom)};
}

void RendererTarget::Free::operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }

RendererTarget::RendererTarget(SDL_Renderer& renderer)
    : renderer(renderer), textures(renderer), batch(std::make_unique<Batch>()) {
  SDL_GetRendererOutputSize(&renderer, &width, &height);
  const Sheet sheet = TakeSheet();
  for (const SDL_BlendMode mode : {layOver, cutOut})
    if (!sheet.texture || SDL_SetTextureBlendMode(sheet.texture.get(), mode) != 0)
      throw std::runtime_error(std::string("the graphics card cannot draw the game: ") +
                               SDL_GetError());
}

RendererTarget::~RendererTarget() = default;

RendererTarget::Sheet RendererTarget::TakeSheet() {
  if (!spare.empty()) {
    Sheet sheet = std::move(spare.back());
    spare.pop_back();
    return sheet;
  }
  Sheet sheet;
  sheet.texture.reset(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_ARGB8888,
                                        SDL_TEXTUREACCESS_TARGET, width, height));
  return sheet;
}

void RendererTarget::DrawOnto(const Sheet& sheet) {
  SDL_SetRenderTarget(&renderer, sheet.texture.get());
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
  batch->vertices.clear();
  batch->order.clear();
  clip = Whole();
  DrawOnto(sheets.front());
  const SDL_Color color = ToColor(clear);
  SDL_SetRenderDrawColor(&renderer, color.r, color.g, color.b, color.a);
  SDL_RenderClear(&renderer);
  textures.NextFrame();
  calls = 0;
}

void RendererTarget::Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                               std::span<const uint16_t> indices, Blend blend) {
  std::vector<DrawVertex> cut;
  std::vector<int> order;
  if (texture->Repeats()) {
    CutRepeats(vertices, indices, cut, order);
    vertices = cut;
    indices = {};
  }

  Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
  for (const DrawVertex& vertex : vertices) {
    low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
    high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
  }
  const auto whole = [](float place) { return static_cast<int>(std::clamp(place, -1e6f, 1e6f)); };
  const Area covered{whole(std::floor(low.x)), whole(std::floor(low.y)), whole(std::ceil(high.x)),
                     whole(std::ceil(high.y))};
  const Area seen = covered.Cut(clip);
  if (seen.IsEmpty()) return;
  const CardTextures::Place place = textures.Find(texture);
  if (!place.page) return;
  sheets.back().touched = sheets.back().touched.Around(seen);

  // What lies within the clip needs none, and may go with what had another.
  const Area needed = clip.Holds(covered) ? Whole() : clip;
  if (batch->texture != place.page || batch->clip != needed) Flush();
  batch->texture = place.page;
  batch->clip = needed;
  const int first = static_cast<int>(batch->vertices.size());
  for (const DrawVertex& vertex : vertices) {
    SDL_Color color = ToColor(vertex.color);
    // Light that is added covers nothing.
    if (blend == Blend::Add) color.a = 0;
    // SDL refuses to draw anything that looks even slightly beyond a texture's edge.
    const Vec2 uv{std::clamp(vertex.uv.x, 0.f, 1.f), std::clamp(vertex.uv.y, 0.f, 1.f)};
    const Vec2 onPage = place.start + uv * place.size;
    batch->vertices.push_back(
        {{vertex.position.x, vertex.position.y}, color, {onPage.x, onPage.y}});
  }
  for (const int index : indices) batch->order.push_back(first + index);
  for (const int index : order) batch->order.push_back(first + index);
}

void RendererTarget::Flush() {
  if (batch->order.empty()) return;
  const Area& area = batch->clip;
  const SDL_Rect shown{area.left, area.top, area.right - area.left, area.bottom - area.top};
  SDL_RenderSetClipRect(&renderer, &shown);
  SDL_SetTextureBlendMode(batch->texture, layOver);
  SDL_RenderGeometry(&renderer, batch->texture, batch->vertices.data(),
                     static_cast<int>(batch->vertices.size()), batch->order.data(),
                     static_cast<int>(batch->order.size()));
  ++calls;
  batch->vertices.clear();
  batch->order.clear();
}

void RendererTarget::SetClip(int x, int y, int clipWidth, int clipHeight) {
  clip = Area{x, y, x + clipWidth, y + clipHeight}.Cut(Whole());
}

void RendererTarget::PushLayer() {
  Flush();
  sheets.push_back(TakeSheet());
  sheets.back().touched = {};
  DrawOnto(sheets.back());
  SDL_SetRenderDrawColor(&renderer, 0, 0, 0, 0);
  SDL_RenderClear(&renderer);
}

void RendererTarget::LayDown(int blendMode, float alpha) {
  Flush();
  Sheet sheet = std::move(sheets.back());
  sheets.pop_back();
  DrawOnto(sheets.back());
  // A mask also takes away what lies beside it.
  const Area area = (blendMode == cutOut ? sheets.back() : sheet).touched.Cut(clip);
  if (!area.IsEmpty()) {
    const SDL_Rect shown{area.left, area.top, area.right - area.left, area.bottom - area.top};
    const SDL_Color strength = ToColor({1, 1, 1, alpha});
    SDL_Texture* texture = sheet.texture.get();
    SDL_RenderSetClipRect(&renderer, nullptr);
    SDL_SetTextureBlendMode(texture, static_cast<SDL_BlendMode>(blendMode));
    SDL_SetTextureColorMod(texture, strength.r, strength.g, strength.b);
    SDL_SetTextureAlphaMod(texture, strength.a);
    SDL_RenderCopy(&renderer, texture, &shown, &shown);
    ++calls;
    sheets.back().touched = sheets.back().touched.Around(area);
  }
  spare.push_back(std::move(sheet));
}

void RendererTarget::PopLayer(float alpha) {
  if (sheets.size() > 1) LayDown(layOver, alpha);
}

void RendererTarget::PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                              std::span<const uint16_t> indices) {
  if (sheets.size() < 2) return;
  PushLayer();
  Triangles(shape, vertices, indices, Blend::Normal);
  // First the mask onto the layer, then what is left of the layer onto what lies below.
  LayDown(cutOut, 1);
  LayDown(layOver, 1);
}

void RendererTarget::End() {
  // Whoever failed while drawing may have left some open.
  while (sheets.size() > 1) PopLayer(1);
  Flush();
  SDL_SetRenderTarget(&renderer, nullptr);
  SDL_Texture* picture = sheets.front().texture.get();
  SDL_SetTextureBlendMode(picture, SDL_BLENDMODE_NONE);
  SDL_RenderCopy(&renderer, picture, nullptr, nullptr);
  SDL_RenderPresent(&renderer);
  lastCalls = calls;
}

TexturePtr RendererTarget::Read() {
  std::vector<uint32_t> pixels(static_cast<size_t>(width) * height);
  DrawOnto(sheets.front());
  SDL_RenderReadPixels(&renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
  SDL_SetRenderTarget(&renderer, nullptr);
  return std::make_shared<const Texture>(width, height, std::move(pixels));
}
