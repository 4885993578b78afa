/*
 * Declares what the bottom menu can ask of a page and gives each call an empty default. The calls
 * return the page itself for chaining, and the overrides narrow the return type from the interface
 * to the class. The page for battle buffs adds overloads with its own data and callback types
 * beside the inherited ones.
 */
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "tables/layer/RowPtr.h"
#include "ui/kit/events/BottomEventData.h"

class DB_StageCombatEffect;
struct BattleBuffEventData;
// The fixed underlying type lets the enum be used here without its members; it must match the
// definition.
enum class BattleBuffEventType : int;

class IMenuPage {
 public:
  virtual ~IMenuPage() = default;

  virtual IMenuPage& _Show() = 0;
  virtual IMenuPage& _Set() = 0;
  virtual IMenuPage& _Set(const std::string& value) = 0;
  virtual IMenuPage& _Refresh() = 0;
  virtual IMenuPage& _RefreshAlarm() = 0;
  virtual IMenuPage& _Hide() = 0;
  virtual IMenuPage& _Select(int value) = 0;
  virtual IMenuPage& _Select(int value1, int value2) = 0;
  virtual IMenuPage& _Select(int value1, int value2, int value3) = 0;
  virtual IMenuPage& _SetEvent(BottomCallback onSelect) = 0;
};

// A main page of the bottom menu, or a page within one. It overrides what it needs.
class BaseMenuPage : public Component, public IMenuPage {
 public:
  BaseMenuPage& _Show() override { return *this; }
  BaseMenuPage& _Set() override { return *this; }
  BaseMenuPage& _Set(const std::string&) override { return *this; }
  BaseMenuPage& _Refresh() override { return *this; }
  BaseMenuPage& _RefreshAlarm() override { return *this; }
  // Leaves the object active; it is PageOf that adds the switching on and off.
  BaseMenuPage& _Hide() override { return *this; }
  // Its tab, the tab in that, and so on.
  BaseMenuPage& _Select(int) override { return *this; }
  // Not passed on to the shorter overload: a page that overrides just _Select(int) does nothing on
  // _Select(1, 2).
  BaseMenuPage& _Select(int, int) override { return *this; }
  BaseMenuPage& _Select(int, int, int) override { return *this; }
  BaseMenuPage& _SetEvent(BottomCallback) override { return *this; }
};

// Where the player picks a buff in the midst of a battle.
class BaseMenuPageBattleBuff : public BaseMenuPage {
 public:
  using Effect = RowPtr<DB_StageCombatEffect>;
  using Effects = std::vector<std::pair<int, Effect>>;
  using BuffCallback = Callback<void(std::shared_ptr<BattleBuffEventData>, BattleBuffEventType)>;

  using BaseMenuPage::_Select;
  using BaseMenuPage::_Set;
  using BaseMenuPage::_SetEvent;
  // Overloads declared here would hide the inherited ones of the same name, hence the using lines
  // above.
  virtual BaseMenuPageBattleBuff& _Set(const std::vector<Effect>&) { return *this; }
  virtual BaseMenuPageBattleBuff& _Set(const Effects&, bool) { return *this; }
  virtual BaseMenuPageBattleBuff& _SetCount(int) { return *this; }
  virtual BaseMenuPageBattleBuff& _SetIndi(bool) { return *this; }
  virtual BaseMenuPageBattleBuff& _Play() { return *this; }
  virtual BaseMenuPageBattleBuff& _Select() { return *this; }
  virtual BaseMenuPageBattleBuff& _Change(const Effects&, bool) { return *this; }
  virtual BaseMenuPageBattleBuff& _SetEvent(BuffCallback) { return *this; }
};
