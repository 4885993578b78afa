#pragma once

#include <string>

#include "ui/hud/BaseSkillPanel.h"

// How the bar looks, beside the SkillPanel.
class UI_SkillPanel : public BaseSkillPanelUI {
 public:
  // What shows while skills, and buffs, go by themselves.
  Ref<SceneObject> autoEff;
  Ref<SceneObject> buffEff;
  // The switch for buffs; only stages of the road have any.
  Ref<SceneObject> buff;
  FIELDS(autoEff, buffEff, buff)
  METHODS(OnClickAutoBtn, OnClickBuffBtn)

  UI_SkillPanel& Set() override;
  UI_SkillPanel& SetAutoBtn(bool isOn) override;
  UI_SkillPanel& SetBuffBtn(bool isOn) override;
  UI_SkillPanel& SetClickAuto(Callback<void(const std::string&)> value) override;
  void OnAuto(bool isJustOnce);
  void OnBuff(bool isJustOnce);

 private:
  // They also say what the switch means.
  void OnClickAutoBtn();
  void OnClickBuffBtn();

  Callback<void(const std::string&)> onAuto;
};
