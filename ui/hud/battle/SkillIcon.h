#pragma once

#include <string>

#include "ui/hud/BaseSkillPanel.h"

namespace Tandrel {

// A slot in the bar of skills: what state it is in, and who listens to it. Its UI_SkillIcon, beside
// it, shows that.
class SkillIcon : public BaseSkillPanelItem {
 public:
  enum class eState {
    None = -1,
    Empty = 0,
    Lock = 1,
    Idle = 2,
    Play = 3,
    CoolTime = 4,
    GlobalCooltime = 5,
    End = 6
  };

  // The one that is launched after it, where the bar launches them.
  Maybe<BaseSkillPanelItem> nextIcon;
  FIELDS(nextIcon)

  SkillIcon& Set() override { return Set(-1); }
  SkillIcon& Set(int newPos) override;
  SkillIcon& Refresh() override;
  SkillIcon& SetPlayTime(float seconds) override;
  SkillIcon& SetCoolTime(float seconds) override;
  SkillIcon& GlobalCooltime(float gauge) override;
  SkillIcon& SetAutoDelay(float seconds) override;
  SkillIcon& SetAttribute(AttributeType type) override;
  // The skill's; without one the slot is locked.
  SkillIcon& SetIcon(const std::string& name) override;

  SkillIcon& Empty() override { return SetState(eState::Empty); }
  SkillIcon& Lock() override { return SetState(eState::Lock); }
  SkillIcon& Idle() override { return SetState(eState::Idle); }
  // The skill is used, and cools down; then the slot is idle again and has completed.
  SkillIcon& Play() override { return SetState(eState::Play); }
  SkillIcon& SetState(eState value);
  // Whether a slot may go from its state to that one.
  bool CheckState(eState target) const;
  eState State() const { return state; }

  BaseSkillPanelItem& Next() override { return *nextIcon; }
  int GetPos() override { return pos; }
  SkillIcon& SetClick(Callback<void()> value) override;
  SkillIcon& SetFail(Callback<void()> value) override;
  SkillIcon& SetComplete(Callback<void()> value) override;
  void OnClick(bool isJustOnce = false) { Tell(onClick, isJustOnce); }
  void OnFail(bool isJustOnce = false) { Tell(onFail, isJustOnce); }
  void OnComplete(bool isJustOnce = false) { Tell(onComplete, isJustOnce); }

 private:
  BaseSkillPanelItemUI& uiElemet();
  static void Tell(Callback<void()>& listener, bool isJustOnce);
  void Finish();

  Ref<BaseSkillPanelItemUI> _uiElemet;
  eState state = eState::None;
  std::string idx;
  int pos = -1;
  Callback<void()> onClick;
  Callback<void()> onComplete;
  Callback<void()> onFail;
};

}  // namespace Tandrel
