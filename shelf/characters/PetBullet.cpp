/*
 * Flies a lent bullet towards wherever its target is in each frame. Set arms it with a hit,
 * OnUpdate moves it until it arrives, loses its target or runs out of time, and End reports it
 * back to the lender. Only an arrival strikes.
 */
#include "shelf/characters/PetBullet.h"

#include "battle/hits/ActionInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/root/GameConfig.h"

COMPONENT(PetBullet)

namespace {

// As near as this it has its target.
constexpr float touch = 0.03f;

}  // namespace

void PetBullet::Set(SceneObject& object, Vec3 origin, std::shared_ptr<ActionInfo> ad) {
  const GameConfig& config = *GameConfig::Instance();
  Owner().SetLocalScale(Vec3(1, 1, 1) * config.petBulletScale);
  Owner().SetPosition(origin);
  target = &object;
  actionData = std::move(ad);
  speed = config.petBulletSpeed;
  destoryTime = Time::Game() + config.petBulletDuration;
}

void PetBullet::OnUpdate() {
  if (!actionData) return;
  if (!target || !target->IsActive() || Time::Game() > destoryTime) return End();
  const Vec3 way = target->Position() - Owner().Position();
  const float length = way.Length();
  const float step = speed * static_cast<float>(Time::Delta());
  // It has arrived once the rest of the way fits into this step plus the touch distance, so it
  // cannot fly past. At speed 10 and a frame of 0.02 seconds the step is 0.2, and it strikes from
  // 0.23 on.
  if (length > touch + step) return Owner().SetPosition(Owner().Position() + way * (step / length));
  if (actionData->Target) actionData->Target->UnderAttack(actionData);
  End();
}

void PetBullet::End() {
  // Without a hit OnUpdate does nothing until the next Set.
  actionData = nullptr;
  // The callback is used up here, so the lender has to set it again for the next flight.
  std::exchange(onDestroy, {})(*this);
}
