#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/DrawTarget.h"
#include "engine/draw/Sprite.h"

// Draws one frame. Positions are those of whoever draws: y up, in its own units, turned into pixels
// by the transforms pushed so far. Whatever is pushed is popped by who pushed it.
class Painter {
 public:
  // The outermost space: (0, 0) at the picture's lower left, one unit a pixel.
  explicit Painter(DrawTarget& target);

  void Push(const Affine& transform);
  void Pop();
  const Affine& Transform() const { return transforms.back(); }

  // Everything drawn until PopTint is multiplied by the colour.
  void PushTint(Color tint);
  void PopTint();
  // Everything drawn until PopGrey has lost its colours; a tint still gives it one.
  void PushGrey() { ++greys; }
  void PopGrey() { --greys; }
  // Everything drawn until PopGlow adds so much of its own light: a flash, which leaves outlines.
  void PushGlow(float strength) { glows.push_back(strength); }
  void PopGlow() { glows.pop_back(); }

  // Everything drawn until PopWhole is as solid as told, and so is the tint's alpha, but as one
  // thing: nothing of it shows through the rest. For figures and panels; a single sprite needs
  // none.
  void PushWhole(float alpha = 1);
  void PopWhole();

  // Only what lies in the rectangle is drawn until PopClip. Clips narrow one another. In a turned
  // space it is the upright rectangle around the turned one.
  void PushClip(const Rect& area);
  void PopClip();

  // Only what lies on the sprite, stretched over the rectangle, is drawn until PopMask.
  void PushMask();
  void PopMask(const Sprite& shape, const Rect& area);

  void DrawRect(const Rect& area, Color color);
  // Stretched over the rectangle; a sliced sprite keeps its borders.
  void DrawSprite(const Sprite& sprite, const Rect& area, Color color = {});
  // The sprite's pixels, for triangles of one's own: as fine as the screen shows it in that size.
  const TexturePtr& PixelsOf(const Sprite& sprite, Vec2 size) const;
  // A texture between four corners, in order around it.
  void DrawQuad(const TexturePtr& texture, const std::array<DrawVertex, 4>& corners,
                Blend blend = Blend::Normal);
  // Any triangles, positions in the current space.
  void DrawTriangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                     std::span<const uint16_t> indices, Blend blend = Blend::Normal);

 private:
  void ApplyClip();
  bool IsNothingSeen() const;
  // Fills inPixels.
  void ToPixels(std::span<const DrawVertex> vertices, Color tint);
  // Moves an upright sprite at its usual size onto whole pixels, where it is sharp.
  void Settle(const Texture& texture);
  void Send(const TexturePtr& texture, std::span<const uint16_t> indices, Blend blend);
  void SendOnce(const TexturePtr& texture, std::span<const uint16_t> indices, Blend blend);

  DrawTarget& target;
  std::vector<Affine> transforms;
  std::vector<Color> tints;
  int greys = 0;
  std::vector<float> glows{0};
  // How solid each is that was begun; 1 where it needs no layer.
  std::vector<float> wholes;
  // In pixels from the lower left, whole ones.
  std::vector<Rect> clips;
  // The corners on their way to the target, y down.
  std::vector<DrawVertex> inPixels;
};
