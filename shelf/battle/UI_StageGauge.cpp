/*
 * Shows a stage's progress and switches the gauge between its two looks, by sprite names that
 * differ only in their ending.
 */
#include "shelf/battle/UI_StageGauge.h"

#include <string>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"

COMPONENT(UI_StageGauge)

void UI_StageGauge::SetRate(float rate) { gauge->fill = rate; }

void UI_StageGauge::SetBossMode(bool isOn) {
  // "full" becomes "stage_gauge#gauge_full", and against the boss "stage_gauge#gauge_full_boss".
  const auto look = [=](const char* part) {
    return std::string("stage_gauge#gauge_") + part + (isOn ? "_boss" : "");
  };
  gauge->SetSprite(look("full"));
  gaugeBase->SetSprite(look("base"));
  gaugeIcon->SetSprite(look("icon"));
  clock->SetActive(isOn);
}

void UI_StageGauge::SetTrigger(bool isOn) { animator->SetTrigger(isOn ? "show" : "fin"); }
