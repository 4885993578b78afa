/*
 * Works out the sprite's offset from the game time afresh in each update, so the frame rate does
 * not matter.
 */
#include "shelf/battle/UVscroll.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"

COMPONENT(UVscroll)

void UVscroll::OnStart() { rend = Owner().Find<SpriteView>(); }

void UVscroll::OnUpdate() {
  // Only the fraction is kept: 3 seconds at 0.5 make 1.5, so 0.5.
  const auto at = [](float speed) {
    return static_cast<float>(std::fmod(Time::Game() * speed, 1.0));
  };
  rend->offset = {at(scrollSpeedX), at(scrollSpeedY)};
}
