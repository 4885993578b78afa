/*
 * Gathers triangles into batches while a frame is drawn and gives them to SDL only in End, so that
 * few calls are needed. The bottom entry of the layers is the picture itself, and each PushLayer
 * opens another above it. Popping one moves its batches onto a sheet, a texture as large as the
 * picture, and puts a rectangle that shows this piece into the layer below. End fills the deepest
 * sheets first, then the picture, and copies that to the window. Begin must come before any
 * drawing, since it makes the bottom layer.
 */
#include "engine/draw/RendererTarget.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <stdexcept>
#include <string>

#include "engine/draw/RepeatedTriangles.h"

namespace {

SDL_BlendMode Compose(SDL_BlendFactor from, SDL_BlendFactor to, SDL_BlendFactor fromAlpha,
                      SDL_BlendFactor toAlpha) {
  return SDL_ComposeCustomBlendMode(from, to, SDL_BLENDOPERATION_ADD, fromAlpha, toAlpha,
                                    SDL_BLENDOPERATION_ADD);
}

// Colours have their alpha multiplied in already.
const SDL_BlendMode layOver = Compose(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);
// What is already there is multiplied by the alpha of what is drawn, whose colours add nothing. So
// a mask keeps the layer where it is opaque and wipes it where it is clear.
const SDL_BlendMode cutOut = Compose(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA,
                                     SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA);

SDL_Color ToColor(const Color& color) {
  const auto byte = [](float share) {
    return static_cast<uint8_t>(std::clamp(share, 0.f, 1.f) * 255 + 0.5f);
  };
  // Red 1 at alpha 0.5 gives 1 * 0.5 * 255 + 0.5 = 128 for both. Colours above 1 are cut before
  // they are multiplied, so none exceeds its alpha.
  const float alpha = std::clamp(color.a, 0.f, 1.f);
  return {byte(std::min(color.r, 1.f) * alpha), byte(std::min(color.g, 1.f) * alpha),
          byte(std::min(color.b, 1.f) * alpha), byte(alpha)};
}

}  // namespace

// Indices count from the batch's own first vertex. Vertices and clip are in the picture's pixels
// until PutOnSheet moves them to a place on a sheet.
struct RendererTarget::Batch {
  SDL_Texture* texture;
  int blendMode;
  PixelArea clip;
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
};

struct RendererTarget::Sheet {
  Handle texture;
  size_t depth = 0;
  // Where the next piece goes, and the tallest piece so far in the open row.
  int x = 0, y = 0, rowHeight = 0;
  std::vector<Batch> batches{};
};

void RendererTarget::Free::operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }

RendererTarget::RendererTarget(SDL_Renderer& renderer) : renderer(renderer), textures(renderer) {
  SDL_GetRendererOutputSize(&renderer, &width, &height);
  picture = CreateSheet();
  for (const SDL_BlendMode mode : {layOver, cutOut})
    if (!picture || SDL_SetTextureBlendMode(picture.get(), mode) != 0)
      throw std::runtime_error(std::string("the graphics card cannot draw the game: ") +
                               SDL_GetError());
}

// Stands here because Batch and Sheet, which the vectors must destroy, are complete only in this
// file.
RendererTarget::~RendererTarget() = default;

RendererTarget::Handle RendererTarget::CreateSheet() {
  return Handle(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                  width, height));
}

void RendererTarget::Begin(Color clear) {
  int newWidth, newHeight;
  SDL_GetRendererOutputSize(&renderer, &newWidth, &newHeight);
  if (newWidth != width || newHeight != height) {
    width = std::max(1, newWidth);
    height = std::max(1, newHeight);
    // Sheets share the picture's size, and DrawSheet divides by it, so none of the old ones may
    // stay.
    sheets.clear();
    picture = CreateSheet();
  }
  background = clear;
  clip = Whole();
  layers.clear();
  layers.emplace_back();
  // Those that the last picture needed are likely to be needed again.
  std::erase_if(sheets, [](const Sheet& sheet) { return sheet.batches.empty(); });
  for (Sheet& sheet : sheets) {
    sheet.batches.clear();
    sheet.x = sheet.y = sheet.rowHeight = 0;
  }
  textures.NextFrame();
}

RendererTarget::Batch& RendererTarget::BatchFor(SDL_Texture* texture, int blendMode,
                                                const PixelArea& needed) {
  std::vector<Batch>& batches = layers.back().batches;
  // Only the last batch may grow. Adding to an earlier one would put new triangles beneath what
  // was drawn in between.
  if (batches.empty() || batches.back().texture != texture ||
      batches.back().blendMode != blendMode || batches.back().clip != needed)
    batches.push_back({texture, blendMode, needed, {}, {}});
  return batches.back();
}

void RendererTarget::Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                               std::span<const uint16_t> indices, Blend blend) {
  if (texture->Repeats()) {
    const RepeatedTriangles cut(vertices, indices);
    return Add(texture, cut.vertices, cut.indices, blend);
  }
  Add(texture, vertices, indices, blend);
}

template <class Indices>
void RendererTarget::Add(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                         const Indices& indices, Blend blend) {
  Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
  for (const DrawVertex& vertex : vertices) {
    low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
    high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
  }
  // The clamp keeps far places within the range of an int. Edges are rounded outwards below, so
  // 10.3 to 20.2 becomes 10 to 21.
  const auto whole = [](float place) { return static_cast<int>(std::clamp(place, -1e6f, 1e6f)); };
  const PixelArea covered{whole(std::floor(low.x)), whole(std::floor(low.y)),
                          whole(std::ceil(high.x)), whole(std::ceil(high.y))};
  const PixelArea seen = covered.Cut(clip);
  if (seen.IsEmpty()) return;
  const CardTextures::Place place = textures.Find(texture);
  if (!place.page) return;
  layers.back().drawn = layers.back().drawn.Around(seen);

  // What lies within the clip needs none, and may go with what had another.
  Batch& batch = BatchFor(place.page, layOver, clip.Holds(covered) ? Whole() : clip);
  // With 4 vertices there already, the triangle 0, 1, 2 becomes 4, 5, 6.
  const int first = static_cast<int>(batch.vertices.size());
  for (const DrawVertex& vertex : vertices) {
    // At alpha 0 the mode layOver keeps all that lies below and adds to it, so both blends share
    // one mode and can share a batch.
    SDL_Color color = ToColor(vertex.color);
    // Light that is added covers nothing.
    if (blend == Blend::Add) color.a = 0;
    // SDL refuses to draw anything that looks even slightly beyond a texture's edge.
    const Vec2 uv{std::clamp(vertex.uv.x, 0.f, 1.f), std::clamp(vertex.uv.y, 0.f, 1.f)};
    const Vec2 onPage = place.start + uv * place.size;
    batch.vertices.push_back({{vertex.position.x, vertex.position.y}, color, {onPage.x, onPage.y}});
  }
  for (const int index : indices) batch.indices.push_back(first + index);
}

void RendererTarget::SetClip(int x, int y, int clipWidth, int clipHeight) {
  // Cut to the picture, so that the area of a popped layer fits on an empty sheet.
  clip = PixelArea{x, y, x + clipWidth, y + clipHeight}.Cut(Whole());
}

void RendererTarget::PushLayer() { layers.emplace_back(); }

SDL_Texture* RendererTarget::PutOnSheet(PixelArea& area) {
  const size_t depth = layers.size();
  // Asking also closes a full row: at x 700 on a sheet 800 wide, a piece 200 wide moves to x 0
  // below the tallest of that row, and fits if enough height is left.
  const auto hasRoom = [&](Sheet& sheet) {
    // A deeper layer is drawn from its sheet onto that of the layer below it, and a texture cannot
    // be read while it is being drawn to.
    if (sheet.depth != depth) return false;
    if (sheet.x + area.Width() > width) {
      sheet.y += sheet.rowHeight;
      sheet.x = sheet.rowHeight = 0;
    }
    return sheet.y + area.Height() <= height;
  };
  auto sheet = std::ranges::find_if(sheets, hasRoom);
  if (sheet == sheets.end()) {
    sheets.push_back({CreateSheet(), depth});
    sheet = sheets.end() - 1;
  }
  const int right = sheet->x - area.left, down = sheet->y - area.top;
  for (Batch& batch : layers.back().batches) {
    // The clip is narrowed to the piece, so that nothing spills onto its neighbours on the sheet.
    batch.clip = batch.clip.Cut(area).Moved(right, down);
    for (SDL_Vertex& vertex : batch.vertices) {
      vertex.position.x += static_cast<float>(right);
      vertex.position.y += static_cast<float>(down);
    }
    sheet->batches.push_back(std::move(batch));
  }
  area = area.Moved(right, down);
  sheet->x += area.Width();
  sheet->rowHeight = std::max(sheet->rowHeight, area.Height());
  return sheet->texture.get();
}

void RendererTarget::DrawSheet(SDL_Texture* sheet, const PixelArea& from, const PixelArea& area,
                               int blendMode, float alpha) {
  Batch& batch = BatchFor(sheet, blendMode, Whole());
  const int first = static_cast<int>(batch.vertices.size());
  // White at alpha 0.5 is 128 in all four channels, which fades the sheet's colours and its alpha
  // alike.
  const auto corner = [&](int x, int y) {
    batch.vertices.push_back({{static_cast<float>(area.left + x), static_cast<float>(area.top + y)},
                              ToColor({1, 1, 1, alpha}),
                              {static_cast<float>(from.left + x) / static_cast<float>(width),
                               static_cast<float>(from.top + y) / static_cast<float>(height)}});
  };
  corner(0, 0);
  corner(area.Width(), 0);
  corner(area.Width(), area.Height());
  corner(0, area.Height());
  for (const int index : {0, 1, 2, 0, 2, 3}) batch.indices.push_back(first + index);
  layers.back().drawn = layers.back().drawn.Around(area);
}

void RendererTarget::PopLayer(float alpha) {
  // The bottom layer is the picture's own and must stay.
  if (layers.size() < 2) return;
  const PixelArea area = layers.back().drawn.Cut(clip);
  PixelArea from = area;
  SDL_Texture* sheet = area.IsEmpty() ? nullptr : PutOnSheet(from);
  // PutOnSheet takes the batches of the topmost layer, so it runs before this. DrawSheet adds to
  // the layer below, so it runs after.
  layers.pop_back();
  if (sheet) DrawSheet(sheet, from, area, layOver, alpha);
}

void RendererTarget::PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                              std::span<const uint16_t> indices) {
  if (layers.size() < 2) return;
  PushLayer();
  Triangles(shape, vertices, indices, Blend::Normal);
  // First the mask onto the layer, then what is left of the layer onto what lies below.
  const PixelArea area = layers.back().drawn.Cut(layers[layers.size() - 2].drawn).Cut(clip);
  if (area.IsEmpty()) {
    // Where mask and layer do not meet nothing is left to show, so both go.
    layers.resize(layers.size() - 2);
    return;
  }
  PixelArea from = area;
  SDL_Texture* sheet = PutOnSheet(from);
  layers.pop_back();
  DrawSheet(sheet, from, area, cutOut, 1);
  // The mask wiped only within this area. Narrowing the layer to it makes PopLayer leave out all
  // that lies beyond.
  layers.back().drawn = area;
  PopLayer(1);
}

void RendererTarget::Draw(SDL_Texture* onto, Color clear, const std::vector<Batch>& batches) {
  SDL_SetRenderTarget(&renderer, onto);
  const SDL_Color color = ToColor(clear);
  SDL_SetRenderDrawColor(&renderer, color.r, color.g, color.b, color.a);
  SDL_RenderClear(&renderer);
  for (const Batch& batch : batches) {
    // Narrowing to a piece in PutOnSheet may leave a batch nothing to show.
    if (batch.clip.IsEmpty()) continue;
    const SDL_Rect shown{batch.clip.left, batch.clip.top, batch.clip.Width(), batch.clip.Height()};
    SDL_RenderSetClipRect(&renderer, &shown);
    SDL_SetTextureBlendMode(batch.texture, static_cast<SDL_BlendMode>(batch.blendMode));
    SDL_RenderGeometry(&renderer, batch.texture, batch.vertices.data(),
                       static_cast<int>(batch.vertices.size()), batch.indices.data(),
                       static_cast<int>(batch.indices.size()));
    ++calls;
  }
}

void RendererTarget::End() {
  // Whoever failed while drawing may have left some open.
  while (layers.size() > 1) PopLayer(1);
  calls = 0;
  // What lies on one is drawn from deeper ones.
  std::ranges::stable_sort(sheets, std::greater(), &Sheet::depth);
  for (const Sheet& sheet : sheets) Draw(sheet.texture.get(), {0, 0, 0, 0}, sheet.batches);
  Draw(picture.get(), background, layers.front().batches);
  SDL_SetRenderTarget(&renderer, nullptr);
  // The copy replaces what the window held instead of blending with it.
  SDL_SetTextureBlendMode(picture.get(), SDL_BLENDMODE_NONE);
  SDL_RenderCopy(&renderer, picture.get(), nullptr, nullptr);
  SDL_RenderPresent(&renderer);
}

TexturePtr RendererTarget::Read() {
  std::vector<uint32_t> pixels(static_cast<size_t>(width) * height);
  // Only End draws into the picture, so what is drawn after Begin cannot be read before End.
  SDL_SetRenderTarget(&renderer, picture.get());
  SDL_RenderReadPixels(&renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
  SDL_SetRenderTarget(&renderer, nullptr);
  return std::make_shared<const Texture>(width, height, std::move(pixels));
}
