/*
 * Works out the red dots from the items that can gain a level, and tells listeners of changes. The
 * first listener starts the watch on the items. A change there only marks the values as stale and
 * schedules Refresh, which computes the dots that are listened to; GetValue does not wait for
 * that. Dispose ends the watch, and a later AddListener starts it again.
 */
#include "progression/gear/AlarmManager.h"

#include <algorithm>

#include "framework/time/ScheduleSystem.h"
#include "progression/gear/EquipmentModel.h"

namespace {

struct Dot {
  AlarmType type;
  EquippedType slot;
};
constexpr Dot dots[] = {{AlarmType::Weapon_Enforce, EquippedType::Weapon},
                        {AlarmType::Armor_Enforce, EquippedType::Armor},
                        {AlarmType::Ring_Enforce, EquippedType::Ring},
                        {AlarmType::Necklace_Enforce, EquippedType::Necklace}};

bool Compute(AlarmType type) {
  return std::ranges::any_of(dots, [=](const Dot& dot) {
    // Equip_Enforce matches all four slots, the others their own. A type without a slot matches
    // none and stays off.
    return (type == dot.type || type == AlarmType::Equip_Enforce) &&
           EquipmentModel::CanListLevelUpAlarm(dot.slot, {});
  });
}

}  // namespace

void AlarmInfo::SetValue(bool newValue) {
  // Stored before it is told, so a listener that reads the value finds the new one.
  if (std::exchange(value, newValue) != newValue) onValueChanged(newValue);
}

AlarmInfo* AlarmManager::GetInfo(AlarmType type) {
  // None is -1 and becomes a huge index, End equals the size: both fail the test.
  const auto index = static_cast<size_t>(type);
  return index < alarmList.size() ? &alarmList[index] : nullptr;
}

void AlarmManager::AddListener(AlarmType type, const AlarmInfo::Changed::Listener& listener) {
  AlarmInfo* info = GetInfo(type);
  if (!info || !listener) return;
  // Refresh skips dots without listeners, so the value may be old.
  if (!info->isOn()) info->value = Compute(type);
  info->onValueChanged.Rebind(listener);
  Watch();
}

void AlarmManager::RemoveListener(AlarmType type, const AlarmInfo::Changed::Listener& listener) {
  if (AlarmInfo* info = GetInfo(type)) info->onValueChanged -= listener;
}

bool AlarmManager::GetISOn(AlarmType type) {
  const AlarmInfo* info = GetInfo(type);
  return info && info->isOn();
}

bool AlarmManager::GetValue(AlarmType type) {
  AlarmInfo* info = GetInfo(type);
  if (!info) return false;
  // The scheduled Refresh then finds nothing stale and returns.
  if (isStale) Refresh();
  if (!info->isOn()) info->value = Compute(type);
  return info->value;
}

void AlarmManager::Watch() {
  if (std::exchange(isWatching, true)) return;
  EquipmentModel::SetSubscribeAllList({this, &AlarmManager::OnItemChanged});
}

void AlarmManager::OnItemChanged(int64_t, int64_t, std::string_view) {
  if (!std::exchange(isStale, true))
    Orvik::ScheduleSystem::Instance().AddScheduleForNow({this, &AlarmManager::Refresh});
}

void AlarmManager::Refresh() {
  // Cleared first, so that a change made by a listener schedules another round.
  if (!std::exchange(isStale, false)) return;
  for (const auto& type : EnumMembers<AlarmType>())
    if (AlarmInfo* info = GetInfo(type.value); info && info->isOn())
      info->SetValue(Compute(type.value));
}

void AlarmManager::Dispose() {
  if (!std::exchange(isWatching, false)) return;
  EquipmentModel::SetUnSubscribeAllList({this, &AlarmManager::OnItemChanged});
}
