#pragma once

#include "engine/core/Maybe.h"
#include "ui/kit/panels/BaseNavigationPanel.h"

// A button of the side menu. It raises what it opens, and may have a red dot.
class MenuEntry : public BaseNavigationPanelItemMenu {
 public:
  Maybe<SceneObject> alarm;
  FIELDS(alarm)
  METHODS(OnClick)

  BaseNavigationPanelItem& _Refresh() override;
  BaseNavigationPanelItem& _SetEvent(NavigationCallback value) override;

 protected:
  void OnCreate() override;
  virtual NavigationEventType Opens() const = 0;
  virtual bool IsCalling() const { return false; }

 private:
  void OnClick() { onEvent(nullptr, Opens()); }

  NavigationCallback onEvent;
};

class MenuMailBox : public MenuEntry {
 public:
  static bool HasMail();

 protected:
  NavigationEventType Opens() const override { return NavigationEventType::MailBoxPopupOpen; }
  bool IsCalling() const override { return HasMail(); }
};

class MenuRepeatQuest : public MenuEntry {
 public:
  // A daily quest can be claimed without an ad.
  static bool HasReward();

 protected:
  NavigationEventType Opens() const override { return NavigationEventType::DailyPopupOpen; }
  bool IsCalling() const override { return HasReward(); }
};

// It is there while the board that never ends is on.
class MenuAttendance : public MenuEntry {
 public:
  static bool HasGift();
  BaseNavigationPanelItem& _Refresh() override;

 protected:
  NavigationEventType Opens() const override { return NavigationEventType::AttendancePopupOpen; }
  bool IsCalling() const override { return HasGift(); }
};

class MenuCurrencyInfo : public MenuEntry {
  NavigationEventType Opens() const override { return NavigationEventType::CurrencyInfoPopupOpen; }
};

class MenuOffline : public MenuEntry {
  NavigationEventType Opens() const override { return NavigationEventType::OfflinePopupOpen; }
};

class MenuOption : public MenuEntry {
  NavigationEventType Opens() const override { return NavigationEventType::OptionPopupOpen; }
};

// Unfolds the menu and folds it.
class MenuButton : public MenuEntry {
  NavigationEventType Opens() const override { return NavigationEventType::None; }
  bool IsCalling() const override;
};
