#include "battle/field/FarScenery.h"

#include <cmath>

#include "battle/field/BackgroundBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/draw/Renderer.h"
#include "engine/field/SpriteView.h"

COMPONENT(FarScenery)

void FarScenery::OnStart() {
  view = Owner().Find<SpriteView>();
  if (const auto ground = Owner().FindAbove<BackgroundBehaviour>())
    ground->onBackgroundMove +=
        {this, [](auto& self, float amount) { self.Scroll(amount * self.share); }};
}

void FarScenery::OnUpdate() {
  if (drift != 0) Scroll(drift * static_cast<float>(Time::Delta()));
}

void FarScenery::Scroll(float amount) {
  // As wide as it is shown: tall screens enlarge the place, and feet must not slide on it.
  const float width = view->sprite->Size().x * Owner().Transform().a / Renderer::unitsPerWorldUnit;
  // Kept small, or it would stutter after an hour's walk.
  view->offset.x = std::fmod(view->offset.x - amount / width, 1.f);
}
