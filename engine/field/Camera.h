#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"

// Looks straight at the field. Its object's position is what stands in the middle of its view.
class Camera : public Component {
 public:
  // Half the height of what it sees, in world units.
  float size = 9.6f;
  // The piece of the screen that it fills, as fractions from the lower left.
  Rect viewport{0, 0, 1, 1};
  Color background = Color::Hex(0x1d3557);
  // Later ones draw over earlier ones.
  int depth = 0;
  FIELDS(size, viewport, background, depth)

  // The first active one; empty when there is none.
  static Ref<Camera> Main();
  // The active ones, in tree order.
  static std::vector<Ref<Camera>> All();

  // Its piece of the screen in pixels, from the lower left.
  Rect ViewportPixels() const;
  // What it sees of the world.
  Rect View() const;
  Affine WorldToPixels() const;
  // Screen positions are in pixels from the lower left.
  Vec2 ScreenToWorld(Vec2 pixels) const { return WorldToPixels().Inverse() * pixels; }
  Vec2 WorldToScreen(Vec2 world) const { return WorldToPixels() * world; }

 protected:
  void OnEnable() override;
  void OnDisable() override;
};
