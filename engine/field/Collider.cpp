#include "engine/field/Collider.h"

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"

COMPONENT(Collider)

bool Collider::Covers(Vec2 worldPoint) const {
  const Vec2 point = Owner().Transform().Inverse() * worldPoint - center;
  if (radius > 0) return point.Length() <= radius;
  if (points.empty()) return std::abs(point.x) <= size.x / 2 && std::abs(point.y) <= size.y / 2;
  // Inside when a ray to the right crosses the outline an odd number of times.
  bool isInside = false;
  for (size_t i = 0, last = points.size() - 1; i < points.size(); last = i++) {
    const Vec2 a = points[i], b = points[last];
    if ((a.y > point.y) != (b.y > point.y) &&
        point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
      isInside = !isInside;
  }
  return isInside;
}

std::vector<Ref<Collider>> Collider::AllAt(Vec2 worldPoint, std::string_view layer) {
  auto found = Scenes::FindAllActive<Collider>();
  std::erase_if(found, [&](const Ref<Collider>& collider) {
    return collider->layer != layer || !collider->Covers(worldPoint);
  });
  return found;
}

Ref<Collider> Collider::At(Vec2 worldPoint, std::string_view layer) {
  const auto found = AllAt(worldPoint, layer);
  return found.empty() ? nullptr : found.front();
}
