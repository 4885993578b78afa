#include "battle/effects/HpBarHehavior.h"

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"
#include "game/root/GameConfig.h"

COMPONENT(HpBarHehavior)

void HpBarHehavior::OnCreate() { defaultScaleX = redBar->Owner().LocalScale().x; }

void HpBarHehavior::SetVisible(bool isVisible) { bar->SetActive(isVisible); }

void HpBarHehavior::Fill(SpriteView& bar, double ratio) const {
  const Vec3 scale = bar.Owner().LocalScale();
  bar.Owner().SetLocalScale({defaultScaleX * static_cast<float>(ratio), scale.y, scale.z});
}

void HpBarHehavior::SetHpBar(double health) {
  const double ratio = std::clamp(health, 0.0, 1.0);
  if (ratio >= nowScale) {
    UpdateBarImmediately(ratio);
    nowScale = whiteGoal;
  } else {
    UpdateRedBarImmediately(ratio);
    UpdateWhiteBarGradually(ratio, GameConfig::Instance()->hpWhiteBarDelay);
  }
}

void HpBarHehavior::UpdateBarImmediately(double ratio) {
  UpdateRedBarImmediately(ratio);
  UpdateWhiteBarImmediately(ratio);
}

void HpBarHehavior::UpdateRedBarImmediately(double ratio) { Fill(*redBar, ratio); }

void HpBarHehavior::UpdateWhiteBarImmediately(double ratio) {
  isShrinking = false;
  whiteGoal = static_cast<float>(ratio);
  Fill(*whiteBar, ratio);
}

void HpBarHehavior::UpdateWhiteBarGradually(double ratio, float delay) {
  // An earlier loss is over at once when the next one comes.
  Fill(*whiteBar, whiteGoal);
  whiteStart = whiteGoal;
  nextGoal = static_cast<float>(ratio);
  shrinkTime = Time::Game() + delay;
  isShrinking = true;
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
