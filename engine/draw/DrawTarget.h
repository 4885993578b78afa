#pragma once

#include <cstdint>
#include <span>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

// A corner of a triangle, in pixels from the upper left of the picture; uv runs from (0, 0) at the
// texture's upper left to (1, 1) at its lower right. The colour multiplies the texture's.
struct DrawVertex {
  Vec2 position;
  Vec2 uv;
  Color color;
};

inline DrawVertex Lerp(const DrawVertex& from, const DrawVertex& to, float t) {
  return {Lerp(from.position, to.position, t), Lerp(from.uv, to.uv, t),
          Lerp(from.color, to.color, std::clamp(t, 0.f, 1.f))};
}

enum class Blend { Normal, Add };

// Where pictures are drawn: a window, or memory when the game runs without one. Both give the same
// picture. Game code draws through Painter.
class DrawTarget {
 public:
  virtual ~DrawTarget() = default;

  virtual int Width() const = 0;
  virtual int Height() const = 0;

  virtual void Begin(Color clear) = 0;
  // Three indices a triangle.
  virtual void Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                         std::span<const uint16_t> indices, Blend blend) = 0;
  // Nothing outside is touched from now on. In pixels from the upper left.
  virtual void SetClip(int x, int y, int width, int height) = 0;
  // What is drawn from here on goes to a clear sheet of its own, until PopLayer lays that over what
  // was there before: as solid as told, or cut out by the alpha of the shape drawn with the given
  // triangles.
  virtual void PushLayer() = 0;
  virtual void PopLayer(float alpha) = 0;
  virtual void PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                        std::span<const uint16_t> indices) = 0;
  virtual void End() = 0;

  // The picture as it stands after End.
  virtual TexturePtr Read() = 0;
};
