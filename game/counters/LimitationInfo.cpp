/*
 * Works out from a gate's table row and a counter's value whether the gate is open. The
 * constructor fetches the counter and the threshold only for a gate that starts in Wait, and
 * Refresh later takes it out of that state.
 */
#include "game/counters/LimitationInfo.h"

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "game/counters/RequirementItemSO.h"
#include "tables/common/DB_DataContentOpen.h"

// GetDefaultState finds the row through name, so name has to stay declared before state.
LimitationInfo::LimitationInfo(const std::string& name) : name(name), state(GetDefaultState()) {
  if (state != LimitationState::Wait) return;
  requirementItem = RequirementItemSO::Get(Data()->requirement());
  waitValue = Data()->requirementValue();
}

RowPtr<DB_DataContentOpen> LimitationInfo::Data() const {
  return DB_DataContentOpen::GetEntity(name);
}

LimitationState LimitationInfo::GetDefaultState() const {
  if (!Data()->enable()) return LimitationState::NotIncluded;
  return Trim(Data()->requirement()).empty() ? LimitationState::Open : LimitationState::Wait;
}

LimitationState LimitationInfo::GetLimitationState(int64_t value) const {
  if (!Data()->enable()) return LimitationState::NotIncluded;
  if (!requirementItem) Log::Error("gate " + name + " waits for no counter");
  // Reaching the value is enough: with a waitValue of 10, 9 still waits and 10 opens.
  return value < waitValue ? LimitationState::Wait : LimitationState::Open;
}

void LimitationInfo::Refresh(int64_t value) {
  if (state != LimitationState::Wait || value < waitValue) return;
  state = GetLimitationState(value);
  if (state != LimitationState::Open) return;
  // Whoever hears of it may report to the counter again: by then the gate is open.
  OnStateChange(*this);
  OnStateChange.Clear();
}
