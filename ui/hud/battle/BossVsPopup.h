#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Tween.h"

class Image;
class Skeleton;

// The card that shows a stage's boss when he enters. For a moment the battle all but stands still.
class BossVsPopup : public Component {
 public:
  // The one beside it when not set.
  Maybe<Skeleton> bossSpine;
  // His element.
  Ref<Image> icon;
  // Fire, water, wind, electric, neutral.
  std::vector<SpritePtr> attributes;
  // Real seconds that the battle is slowed.
  float scheduleTime = 1.5f;
  FIELDS(bossSpine, icon, attributes, scheduleTime)

 protected:
  void OnEnable() override;
  void OnDisable() override { Restore(); }

 private:
  void SlowDown();
  void Restore();

  Tween schedule;
};
