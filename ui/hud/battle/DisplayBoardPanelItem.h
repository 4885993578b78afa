#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/Maybe.h"
#include "engine/motion/Tween.h"

class Animator;
class Image;

// One announcement on the board.
class BaseDisplayBoardPanelItem : public Component {
 public:
  virtual BaseDisplayBoardPanelItem& Set() { return *this; }
  virtual BaseDisplayBoardPanelItem& Refresh() { return *this; }
  virtual BaseDisplayBoardPanelItem& SetItems(const std::vector<int>&) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetAutoKill(bool) { return *this; }
  virtual BaseDisplayBoardPanelItem& Play() { return *this; }
  virtual BaseDisplayBoardPanelItem& Play(float) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetGauge(float) { return *this; }
  virtual BaseDisplayBoardPanelItem& Stop() { return *this; }
  virtual BaseDisplayBoardPanelItem& SetBoss(const std::string&) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetSelect(Callback<void(int)>) { return *this; }
  virtual BaseDisplayBoardPanelItem& SetClose(Callback<void()>) { return *this; }
};

// One that its animation shows. Its times are real: it also ends while the battle stands still.
class DisplayBoardPanelItem : public BaseDisplayBoardPanelItem {
 public:
  Maybe<Animator> anim;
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

// The boss comes. Then a sign with his health stays.
class DisplayBoardPanelItemBossBattle : public DisplayBoardPanelItem {
 public:
  Ref<Image> health;
  FIELDS_OF(DisplayBoardPanelItem, health)

  DisplayBoardPanelItemBossBattle& SetGauge(float gauge) override;
};

// One that asks the player something.
class DisplayBoardPanelItemPopup : public DisplayBoardPanelItem {
 public:
  DisplayBoardPanelItemPopup& SetSelect(Callback<void(int)> value) override;
  // Its buttons, by number.
  void OnSelect(int number);

 private:
  Callback<void(int)> onSelect;
};
