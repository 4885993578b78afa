#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "ui/framework/hud/BaseNavigationPanel.h"

class Animator;
class Text;

// One announcement on the board.
class BaseDisplayBoardPanelItem : public Component {
 public:
  virtual BaseDisplayBoardPanelItem& Set() { return *this; }
  virtual BaseDisplayBoardPanelItem& Refresh() { return *this; }
  virtual BaseDisplayBoardPanelItem& SetItems(const std::vector<int>&) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetAutoKill(bool) { return *this; }
  virtual BaseDisplayBoardPanelItem& Play() { return *this; }
  virtual BaseDisplayBoardPanelItem& Play(float) { return *this; }
  virtual BaseDisplayBoardPanelItem& Stop() { return *this; }
  virtual BaseDisplayBoardPanelItem& SetBoss(const std::string&) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetSelect(Callback<void(int)>) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetClose(Callback<void()>) { return *this; }
};

// Announcements over the battle, one for each kind. The battles play them through the
// DisplayBoardPanelConnector.
class DisplayBoardPanel : public BaseNavigationPanel {
 public:
  // Their places.
  enum class eType { None = -1, BossBattle = 0, Victory_First = 1, Victory = 2, End = 3 };

  std::vector<Ref<BaseDisplayBoardPanelItem>> items;
  FIELDS(items)

  // Nothing shows, and nobody listens.
  DisplayBoardPanel& Set();
  DisplayBoardPanel& SetAutoKill(int position, bool isAuto);
  DisplayBoardPanel& Play(int position);
  DisplayBoardPanel& Play(int position, float delay);
  DisplayBoardPanel& Stop(int position);
  DisplayBoardPanel& StopAll();
  // What was chosen on which; which was closed.
  DisplayBoardPanel& SetSelect(Callback<void(int, int)> value);
  DisplayBoardPanel& SetClose(Callback<void(int)> value);

  DisplayBoardPanel& _Set() override { return Set(); }

 protected:
  void OnCreate() override;

 private:
  Callback<void(int, int)> onSelect;
  Callback<void(int)> onClose;
};

// One that its animation shows. Its times are real: it also ends while the battle stands still.
class DisplayBoardPanelItem : public BaseDisplayBoardPanelItem {
 public:
  // May be missing.
  Ref<Animator> anim;
  FIELDS(anim)
  METHODS(OnClickClose)

  DisplayBoardPanelItem& Set() override;
  // Whether it closes when its time is up; else it stays until somebody stops it.
  DisplayBoardPanelItem& SetAutoKill(bool isAuto) override;
  DisplayBoardPanelItem& Play() override;
  // Its time is up so many seconds after its animation; without one it does not even show.
  DisplayBoardPanelItem& Play(float delay) override;
  // The same for one without an animation.
  DisplayBoardPanelItem& PlayBackup(float seconds);
  // Off, and nobody hears of it.
  DisplayBoardPanelItem& Stop() override;
  DisplayBoardPanelItem& SetClose(Callback<void()> value) override;
  void Hide();
  virtual void OnClickClose() { Hide(); }

 protected:
  void OnDisable() override { Drop(); }

 private:
  void Begin(double seconds);
  void OnTimeUp();
  void Drop();

  Tween sequence;
  Callback<void()> onClose;
  bool isAutoKill = false;
};

// The boss comes.
class DisplayBoardPanelItemBossBattle : public DisplayBoardPanelItem {};

// One that asks the player something.
class DisplayBoardPanelItemPopup : public DisplayBoardPanelItem {
 public:
  DisplayBoardPanelItemPopup& SetSelect(Callback<void(int)> value) override;
  // Its buttons, by number.
  void OnSelect(int number);

 private:
  Callback<void(int)> onSelect;
};

// Tells how a battle power has changed: green when it rose, red when it fell.
class AttackPowerMessageItem : public Component {
 public:
  Ref<Text> power;
  Ref<Text> changeValue;
  // Has the states AttackPowerShow and AttackPowerDowngrade.
  Ref<Animator> anim;
  FIELDS(power, changeValue, anim)

  // Called when it has been shown.
  Callback<void()> onComplete;

  AttackPowerMessageItem& Set();
  AttackPowerMessageItem& UpdatePower(int64_t value, int64_t change);
};
