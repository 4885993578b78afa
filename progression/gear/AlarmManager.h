#pragma once

#include <array>
#include <string_view>

#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Object.h"

// The red dots of the hero's equipment. Only Equip_Enforce and what follows it ever go on: while an
// item of that kind, or of any, can be levelled up.
ENUM(AlarmType, None = -1, Equip = 0, Weapon = 1, Equip_New = 2, Weapon_New = 3, Armor_New = 4,
     Ring_New = 5, Necklace_New = 6, Equip_Enforce = 7, Weapon_Enforce = 8, Armor_Enforce = 9,
     Ring_Enforce = 10, Necklace_Enforce = 11, End = 12)

struct AlarmInfo {
  using Changed = Event<bool>;

  AlarmType type = AlarmType::None;
  bool value = false;
  Changed onValueChanged;

  // Whether anybody listens.
  bool isOn() const { return !onValueChanged.IsEmpty(); }
  // Tells a change, and only that.
  void SetValue(bool newValue);
  // Never twice.
  void Subscribe(const Changed::Listener& listener) { onValueChanged.Rebind(listener); }
  void UnSubscribe(const Changed::Listener& listener) { onValueChanged -= listener; }
};

// Knows which red dots are on, and tells those who listen when one changes, once a frame at most:
//
//   GameManager::Instance().alarmManager->AddListener(AlarmType::Ring_Enforce, {this,
//   &Page::Mark});
class AlarmManager : public Object {
 public:
  AlarmManager() { Set(); }
  // All off, and nobody listens.
  void Set();

  void AddListener(AlarmType type, const AlarmInfo::Changed::Listener& listener);
  void RemoveListener(AlarmType type, const AlarmInfo::Changed::Listener& listener);
  // Null for a type that has no dot.
  AlarmInfo* GetInfo(AlarmType type);
  bool GetISOn(AlarmType type);
  bool GetValue(AlarmType type);
  // Stops watching the player's items.
  void Dispose();

 private:
  std::array<AlarmInfo, static_cast<size_t>(AlarmType::End)> alarmList;
  bool disposed = false;
};
