#include "ui/framework/hud/battle/BossMode.h"

#include "battle/IBattle.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Button.h"
#include "game/root/GameManager.h"

COMPONENT(UI_StageGauge)
COMPONENT(UI_BossIcon)
COMPONENT(UI_BossText)

void UI_StageGauge::SetRate(float rate) { gauge->fill = rate; }

void UI_StageGauge::SetBossMode(bool isOn) {
  const std::string look = isOn ? "_boss" : "";
  gauge->SetSprite("gauge_full" + look);
  gaugeBase->SetSprite("gauge_base" + look);
  gaugeIcon->SetSprite("gauge_icon" + look);
  clock->SetActive(isOn);
}

void UI_StageGauge::SetTrigger(bool isOn) { animator->SetTrigger(isOn ? "show" : "fin"); }

void UI_BossIcon::OnCreate() {
  auto button = Owner().Find<Button>();
  if (!button) button = &Owner().Add<Button>();
  button->onClick.Clear();
  button->onClick +=
      {this, [](UI_BossIcon&) {
         if (const auto battle = Tandrel::GameManager::Instance().nowBattle.As<IBossBattle>())
           battle->SetBossMode();
       }};
}

void UI_BossText::OnCreate() {
  textBoss = Owner().Find<Text>();
  textBoss->SetText("");
}

void UI_BossText::SetText(const std::string& text, Color color, float seconds) {
  textBoss->SetText(text);
  textBoss->color = color;
  clearing.Kill();
  clearing = Tween::Call(seconds, {this, [](UI_BossText& self) { self.textBoss->SetText(""); }});
}
