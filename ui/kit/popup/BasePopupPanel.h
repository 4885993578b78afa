/*
 * Declares what a popup can ask of the pages behind its tabs. _Set and _Hide switch the panel's
 * object on and off; the other defaults do nothing and return the panel for chaining.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"
#include "ui/kit/events/PopupEventData.h"

// A declaration is enough, as this header names the type only in a reference to a vector.
struct FResult_TopRanklist;

class IPopupPanel {
 public:
  virtual ~IPopupPanel() = default;

  virtual IPopupPanel& _Show() = 0;
  virtual IPopupPanel& _Set() = 0;
  virtual IPopupPanel& _Set(const std::string& value) = 0;
  virtual IPopupPanel& _Refresh() = 0;
  virtual IPopupPanel& _Hide() = 0;
  virtual IPopupPanel& _Play() = 0;
  virtual IPopupPanel& _SetEvent(PopupCallback onEvent) = 0;
};

// A part of a popup that the popup shows and hides: the page behind one of its tabs.
class BasePopupPanel : public Component, public IPopupPanel {
 public:
  BasePopupPanel& _Set() override {
    Owner().SetActive(true);
    return *this;
  }
  // The value is dropped, but the call goes through the virtual _Set, so a panel that overrides
  // that one gets its own version here too.
  BasePopupPanel& _Set(const std::string&) override { return _Set(); }
  // Does not switch the object on; that is left to _Set.
  BasePopupPanel& _Show() override { return *this; }
  BasePopupPanel& _Refresh() override { return *this; }
  BasePopupPanel& _Hide() override {
    Owner().SetActive(false);
    return *this;
  }
  BasePopupPanel& _SetEvent(PopupCallback) override { return *this; }
  BasePopupPanel& _Play() override { return *this; }
};

// Which popup's panels they are.
class BasePopupPanelDungeon : public BasePopupPanel {};
class BasePopupPanelDungeonRanking : public BasePopupPanel {};
class BasePopupPanelEquipmentInfo : public BasePopupPanel {};
class BasePopupPanelEventMissionShop : public BasePopupPanel {};
class BasePopupPanelEventRush : public BasePopupPanel {};
class BasePopupPanelTownManage : public BasePopupPanel {};
class BaseWorldTreePopupPanel : public BasePopupPanel {};

class BasePopupPanelRanking : public BasePopupPanel {
 public:
  // Not in IPopupPanel, so whoever fills in the ranks needs the ranking class itself.
  virtual BasePopupPanelRanking& Set(const std::vector<FResult_TopRanklist>&) { return *this; }
  virtual BasePopupPanelRanking& SetMyRank(int64_t) { return *this; }
};
