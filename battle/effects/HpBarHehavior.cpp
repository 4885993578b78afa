#include "battle/effects/HpBarHehavior.h"

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"
#include "game/root/GameConfig.h"

COMPONENT(HpBarHehavior)

void HpBarHehavior::OnCreate() { defaultScaleX = redBar->Owner().LocalScale().x; }

void HpBarHehavior::Fill(SpriteView& bar, float ratio) const {
  const Vec3 scale = bar.Owner().LocalScale();
  bar.Owner().SetLocalScale({defaultScaleX * ratio, scale.y, scale.z});
}

void HpBarHehavior::SetHpBar(double health) {
  const auto ratio = static_cast<float>(std::clamp(health, 0.0, 1.0));
  Fill(*redBar, ratio);
  isShrinking = ratio < nowScale;
  // An earlier loss is over at once when the next one comes.
  if (!isShrinking) nowScale = whiteGoal = ratio;
  Fill(*whiteBar, whiteGoal);
  whiteStart = whiteGoal;
  nextGoal = ratio;
  shrinkTime = Time::Game() + GameConfig::Instance()->hpWhiteBarDelay;
}

void HpBarHehavior::OnUpdate() {
  if (!isShrinking || Time::Game() < shrinkTime) return;
  whiteGoal = nextGoal;
  const double part =
      (Time::Game() - shrinkTime) / std::max(GameConfig::Instance()->hpWhiteBarDuration, 0.001f);
  Fill(*whiteBar, Lerp(whiteStart, whiteGoal, static_cast<float>(std::min(part, 1.0))));
  if (part < 1) return;
  isShrinking = false;
  nowScale = whiteGoal;
}
