#include "battle/drops/DropItem.h"

#include "battle/drops/DropActionInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/system/Random.h"

COMPONENT(DropItem)

// How far it rolls in all.
constexpr float farthestRoll = 0.5f;

void DropItem::Set(SpritePtr sprite) {
  sr->sprite = sprite ? sprite : sprites.at(0);
  speed = 0;
}

void DropItem::SetMove() { speed = Random::Float(-farthestRoll, farthestRoll) / duration; }

void DropItem::OnUpdate() {
  if (speed == 0) return;
  Vec3 position = Owner().LocalPosition();
  position.x += speed * static_cast<float>(Time::Delta());
  Owner().SetLocalPosition(position);
}

void DropItem::Set(const DropActionInfo& info) {
  speed = 0;
  dropItemName = info.dropItemName;
  const bool isGold = dropItemName == "Gold";
  ani->SetEnabled(isGold);
  if (isGold) ani->SetTrigger("show");
  sr->sprite = sprites.at(dropItemName == "Ruby" ? 1 : 0);
  Owner().SetPosition(info.spawnPosition);

  const Vec2 most = info.randomDistanceMax;
  const Vec2 landing{Random::Float(-most.x, most.x), Random::Float(-most.y, most.y)};
  const float half = info.dropDuration / 2;
  innerPos->SetLocalPosition({});
  Tween::MoveLocalX(innerPos, landing.x, info.dropDuration).Ease(Ease::OutCubic);
  Tween::MoveLocalY(innerPos, info.dropPopHeight + landing.y, half).Ease(Ease::OutQuad);
  Tween::MoveLocalY(innerPos, landing.y, half).Ease(Ease::InQuad).Delay(half);
}
