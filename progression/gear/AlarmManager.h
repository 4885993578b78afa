#pragma once

#include <array>
#include <string_view>

#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Object.h"

// The red dots of the hero's equipment. The last four are on while an item of that kind can gain a
// level, Equip_Enforce while any of them is. The others stay off.
ENUM(AlarmType, None = -1, Equip = 0, Weapon = 1, Equip_New = 2, Weapon_New = 3, Armor_New = 4,
     Ring_New = 5, Necklace_New = 6, Equip_Enforce = 7, Weapon_Enforce = 8, Armor_Enforce = 9,
     Ring_Enforce = 10, Necklace_Enforce = 11, End = 12)

struct AlarmInfo {
  using Changed = Event<bool>;

  bool value = false;
  Changed onValueChanged;

  // Whether anybody listens.
  bool isOn() const { return !onValueChanged.IsEmpty(); }
  // Tells a change, and only that.
  void SetValue(bool newValue);
};

// Knows which red dots are on, and tells those who listen when one changes, at most once a frame:
//
//   GameManager::Instance().alarmManager->AddListener(AlarmType::Ring_Enforce, {this,
//   &Page::Mark});
class AlarmManager : public Object {
 public:
  // A listener is there once, however often it is added. It is not called yet: GetValue tells how
  // things stand.
  void AddListener(AlarmType type, const AlarmInfo::Changed::Listener& listener);
  void RemoveListener(AlarmType type, const AlarmInfo::Changed::Listener& listener);
  // Null, nobody and off for a type that has no dot.
  AlarmInfo* GetInfo(AlarmType type);
  bool GetISOn(AlarmType type);
  bool GetValue(AlarmType type);
  // Stops watching the player's items.
  void Dispose();

 private:
  void Watch();
  void OnItemChanged(int64_t count, int64_t added, std::string_view eventName);
  // Tells all changes since the last time.
  void Refresh();

  std::array<AlarmInfo, static_cast<size_t>(AlarmType::End)> alarmList;
  bool isWatching = false;
  // A change has come; it is looked at once for all that come with it.
  bool isStale = false;
};
