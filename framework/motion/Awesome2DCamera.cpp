/*
 * Moves the camera part of the way to its target in each update, after limiting the wanted place
 * to the map. The lower bounds come from the position in OnStart(), so that has to run first.
 */
#include "framework/motion/Awesome2DCamera.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"

COMPONENT(Awesome2DCamera)

void Awesome2DCamera::OnStart() {
  const Vec3 start = Owner().Position();
  minX = start.x;
  minY = start.y;
  maxX = mapX;
  maxY = mapY;
}

void Awesome2DCamera::OnUpdate() {
  if (!target) return;
  const Vec2 point = target->Transform() * Vec2{0, height};
  // On a map smaller than where it starts, it stays at its start.
  const Vec3 wanted(std::max(minX, std::min(point.x, maxX)),
                    std::max(minY, std::min(point.y, maxY)), target->Position().z + distance);
  // With damping 5, a frame of 0.02 s covers 0.1 of the gap. The upper limit of 1 keeps a long
  // frame from overshooting the target.
  const float part = std::clamp(static_cast<float>(Time::Delta()) * damping, 0.f, 1.f);
  Owner().SetPosition(Lerp(Owner().Position(), wanted, part));
}
