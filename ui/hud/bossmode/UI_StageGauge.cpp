/*
 * Sets how full the stage gauge is and swaps its look for boss mode.
 */
#include "ui/hud/bossmode/UI_StageGauge.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Image.h"

COMPONENT(UI_StageGauge)

void UI_StageGauge::SetRate(float rate) { gauge->fill = rate; }

void UI_StageGauge::SetBossMode(bool isOn) {
  // "gauge_full" becomes "gauge_full_boss", so each of the three sprites needs a twin with that
  // ending.
  const std::string look = isOn ? "_boss" : "";
  gauge->SetSprite("gauge_full" + look);
  gaugeBase->SetSprite("gauge_base" + look);
  gaugeIcon->SetSprite("gauge_icon" + look);
  clock->SetActive(isOn);
}

void UI_StageGauge::SetTrigger(bool isOn) { animator->SetTrigger(isOn ? "show" : "fin"); }
