/*
 * Shows whether skills and buffs go by themselves, and hands taps on both switches to one
 * listener, which tells them apart by "auto" and "buff". A tap does not change the look here; that
 * is done by SetAutoBtn() and SetBuffBtn().
 */
#include "ui/hud/battle/UI_SkillPanel.h"

#include <utility>

#include "battle/stages/NormalStage.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/root/GameManager.h"

COMPONENT(UI_SkillPanel)

UI_SkillPanel& UI_SkillPanel::Set() {
  buff->SetActive(static_cast<bool>(Tandrel::GameManager::Instance().nowBattle.As<NormalStage>()));
  return *this;
}

UI_SkillPanel& UI_SkillPanel::SetAutoBtn(bool isOn) {
  autoEff->SetActive(isOn);
  return *this;
}
UI_SkillPanel& UI_SkillPanel::SetBuffBtn(bool isOn) {
  buffEff->SetActive(isOn);
  return *this;
}

UI_SkillPanel& UI_SkillPanel::SetClickAuto(Callback<void(const std::string&)> value) {
  onAuto = std::move(value);
  return *this;
}

void UI_SkillPanel::OnClickAutoBtn() {
  // The listener runs first, because the toast is picked from the look it leaves behind.
  OnAuto(false);
  ToastMessageConnector::Tell(autoEff->IsActive() ? "battle_auto_skill_on"
                                                  : "battle_auto_skill_off");
}
void UI_SkillPanel::OnClickBuffBtn() {
  OnBuff(false);
  ToastMessageConnector::Tell(buffEff->IsActive() ? "battle_auto_buff_on" : "battle_auto_buff_off");
}

void UI_SkillPanel::OnAuto(bool isJustOnce) {
  // A copy, so that the listener can still be called after onAuto is cleared.
  const auto listener = onAuto;
  if (isJustOnce) onAuto = nullptr;
  listener("auto");
}
void UI_SkillPanel::OnBuff(bool isJustOnce) {
  const auto listener = onAuto;
  if (isJustOnce) onAuto = nullptr;
  listener("buff");
}
