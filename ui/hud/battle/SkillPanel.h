#pragma once

#include <string>
#include <vector>

#include "ui/hud/BaseSkillPanel.h"
#include "ui/kit/panels/BaseNavigationPanel.h"

namespace Tandrel {

// How the bar launches skills by itself, where nobody else does: one after the other, or all.
ENUM(SkillPanelAutoType, None = -1, NonAuto = 0, SingleLaunch = 1, MultiLaunch = 2,
     GlobalCooltime = 3, End = 4)

// The bar of skills in the battle: a slot for each, and the switches for skills and buffs that go
// by themselves. It shows and plays what the hero's skill model tells it through the
// SkillPanelConnector, and hands the player's taps back.
class SkillPanel : public BaseNavigationPanel {
 public:
  using eAutoType = SkillPanelAutoType;
  eAutoType type = eAutoType::NonAuto;
  // By their slots.
  std::vector<Ref<BaseSkillPanelItem>> icons;
  // Where the single launches begin; each slot then names its next.
  Maybe<BaseSkillPanelItem> startIcon;
  FIELDS(type, icons, startIcon)

  // Without listeners, all slots ready for a battle.
  SkillPanel& Set();
  SkillPanel& Refresh();
  SkillPanel& SetAuto(bool value);
  SkillPanel& SetBuff(bool value);

  SkillPanel& SetIcon(int pos, const std::string& idx);
  SkillPanel& SetAttribute(int pos, AttributeType type);
  SkillPanel& SetPlayTime(int pos, float seconds);
  SkillPanel& SetCoolTime(int pos, float seconds);
  SkillPanel& GlobalCoolTime(int pos, float gauge);
  SkillPanel& SetAutoDelay(int pos, float seconds);
  SkillPanel& Empty(int pos);
  SkillPanel& Stop(int pos);
  SkillPanel& Lock(int pos);
  // The skill is used, and cools down.
  SkillPanel& Play(int pos);
  // Once more the one that plays.
  SkillPanel& Play();

  // A slot was tapped; one is ready again.
  SkillPanel& SetClickSkill(Callback<void(int)> value);
  SkillPanel& SetComplete(Callback<void(int)> value);
  // Told "auto" or "buff".
  SkillPanel& SetClickAuto(Callback<void(const std::string&)> value);
  void OnClick(int num, bool isJustOnce = false);
  void OnComplete(int num, bool isJustOnce = false);

  // Launches skills while the switch is on.
  void Auto();
  // Runs it in the main loop, from whatever thread.
  static void AddMainExecution(Callback<void()> on);

  SkillPanel& _Set() override { return Set(); }
  SkillPanel& _Refresh() override { return Refresh(); }

 protected:
  void OnCreate() override;

 private:
  BaseSkillPanelUI& uiElement();
  void LaunchNext();
  void LaunchAgain(int pos);

  Ref<BaseSkillPanelUI> _uiElement;
  Ref<BaseSkillPanelItem> playIcon;
  bool isAuto = false;
  Callback<void(int)> onClick;
  Callback<void(int)> onComplete;
};

}  // namespace Tandrel
