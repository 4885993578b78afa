#include "battle/effects/HitFlash.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/motion/Skeleton.h"

COMPONENT(HitFlash)

void HitFlash::OnStart() { figure = Owner().FindBelow<Skeleton>(); }

void HitFlash::Flash() {
  if (Time::Game() < nextTime) return;
  endTime = Time::Game() + duration;
  nextTime = Time::Game() + rest;
}

void HitFlash::OnUpdate() {
  if (endTime == 0) return;
  const auto left = static_cast<float>((endTime - Time::Game()) / duration);
  figure->glow = strength * std::max(left, 0.f);
  if (left <= 0) endTime = 0;
}

void HitFlash::OnDisable() {
  endTime = nextTime = 0;
  if (figure) figure->glow = 0;
}
