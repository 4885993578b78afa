/*
 * Finds how far up a stretch of the field is free, from the top of the view and the lower edges of
 * the covers above it. Covers enter a shared list in OnEnable and leave it in OnDisable, so only
 * active ones count.
 */
#include "battle/field/FieldCover.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "engine/content/ContentType.h"
#include "engine/core/PerRun.h"
#include "engine/field/Camera.h"
#include "engine/ui/Box.h"

COMPONENT(FieldCover)

namespace {

// All that are active.
PerRun<std::vector<Ref<FieldCover>>> covers;

}  // namespace

float FieldCover::CeilingOver(float left, float right) {
  const auto camera = Camera::Main();
  // Without a camera nothing limits the height.
  if (!camera) return std::numeric_limits<float>::max();
  float ceiling = camera->View().Top();
  for (const auto& cover : *covers) {
    const Rect pixels = Box::Of(cover->Owner()).ScreenArea();
    const Vec2 low = camera->ScreenToWorld({pixels.x, pixels.y});
    const float end = camera->ScreenToWorld({pixels.Right(), pixels.y}).x;
    // Edges that only touch do not count: a cover from 2 to 4 leaves the stretch from 0 to 2 open.
    if (low.x < right && left < end) ceiling = std::min(ceiling, low.y);
  }
  return ceiling;
}

void FieldCover::OnEnable() { covers->push_back(this); }
void FieldCover::OnDisable() { std::erase(*covers, Ref<FieldCover>(this)); }
