/*
 * Declares what can be asked of the panels and buttons around the field, and of the items inside a
 * panel. Apart from _IsOpen and ShowsItself, the defaults do nothing and return the object for
 * chaining. Values of mixed types come in as a vector of std::any, which an override has to unpack
 * itself.
 */
#pragma once

#include <any>
#include <vector>

#include "engine/core/Component.h"
#include "ui/kit/events/NavigationEventData.h"

class INavigationPanel {
 public:
  virtual ~INavigationPanel() = default;

  virtual INavigationPanel& _Set() = 0;
  virtual INavigationPanel& _Set(const std::vector<std::any>& values) = 0;
  virtual INavigationPanel& _Refresh() = 0;
  virtual INavigationPanel& _RefreshAlarm() = 0;
  virtual INavigationPanel& _SetEvent(NavigationCallback onEvent) = 0;
  virtual INavigationPanel& _Hide() = 0;
  virtual bool _IsOpen() = 0;
};

// A button or panel that stays on the screen around the field.
class BaseNavigationPanel : public Component, public INavigationPanel {
 public:
  BaseNavigationPanel& _Set() override { return *this; }
  // The values are dropped here. An override has to cast to the exact type that was stored: an int
  // does not come out as an int64_t, and std::any_cast by value then throws std::bad_any_cast.
  BaseNavigationPanel& _Set(const std::vector<std::any>&) override { return *this; }
  // Not in INavigationPanel, so a caller needs a BaseNavigationPanel to use it.
  virtual BaseNavigationPanel& _Select() { return *this; }
  BaseNavigationPanel& _Hide() override { return *this; }
  BaseNavigationPanel& _Refresh() override { return *this; }
  BaseNavigationPanel& _RefreshAlarm() override { return *this; }
  // The callback is dropped here. PanelOf keeps it but clears it in _Set, so there the listener
  // has to be set after _Set.
  BaseNavigationPanel& _SetEvent(NavigationCallback) override { return *this; }
  bool _IsOpen() override { return !IsGone(); }
  // Whether it is refreshed while it is hidden too, for then it decides whether it shows.
  virtual bool ShowsItself() const { return false; }
};

class INavigationPanelItem {
 public:
  virtual ~INavigationPanelItem() = default;

  virtual INavigationPanelItem& _Set() = 0;
  virtual INavigationPanelItem& _Set(const std::vector<std::any>& values) = 0;
  virtual INavigationPanelItem& _Refresh() = 0;
  virtual INavigationPanelItem& _Hide() = 0;
  virtual INavigationPanelItem& _Select(int value) = 0;
  virtual INavigationPanelItem& _SetAlarm(bool value) = 0;
  virtual INavigationPanelItem& _SetEvent(NavigationCallback onEvent) = 0;
};

class BaseNavigationPanelItem : public Component, public INavigationPanelItem {
 public:
  BaseNavigationPanelItem& _Set() override { return *this; }
  BaseNavigationPanelItem& _Set(const std::vector<std::any>&) override { return *this; }
  BaseNavigationPanelItem& _Refresh() override { return *this; }
  BaseNavigationPanelItem& _Hide() override { return *this; }
  BaseNavigationPanelItem& _Select(int) override { return *this; }
  BaseNavigationPanelItem& _SetAlarm(bool) override { return *this; }
  BaseNavigationPanelItem& _SetEvent(NavigationCallback) override { return *this; }
};

// A button of the side menu.
class BaseNavigationPanelItemMenu : public BaseNavigationPanelItem {};
