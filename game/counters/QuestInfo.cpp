/*
 * Keeps a quest's progress in its saved record, which nowInfo picks by quest type. Changes go
 * through SetValue, which writes first and then tells the listeners, or through SetValueSilently,
 * which only writes.
 */
#include "game/counters/QuestInfo.h"

#include "engine/system/Numbers.h"
#include "game/counters/RequirementItemSO.h"
#include "game/save/parts/SavedPart.h"
#include "game/save/records/UserInfoDailyQuest.h"

RecordPtr<UserInfoLong> QuestInfo::nowInfo() const {
  if (type == Orvik::QuestType::main) return userInfoMain;
  return userInfoDailyQuest;
}

int64_t QuestInfo::value() const { return nowInfo()->value; }
void QuestInfo::SetValueSilently(int64_t value) { nowInfo()->value = value; }

bool QuestInfo::isViewAd() const { return userInfoDailyQuest->isViewAd; }
void QuestInfo::SetViewAd(bool isViewAd) { userInfoDailyQuest->isViewAd = isViewAd; }

void QuestInfo::Init() {
  state = Orvik::QuestState::inProgress;
  if (userInfoDailyQuest) SetViewAd(false);
  SetValue(0);
}

void QuestInfo::SetValue(int64_t value) {
  SetValueSilently(value);
  onValueChange(*this);
}

void QuestInfo::AddValue(int64_t amount) { SetValue(WrapAdd(value(), amount)); }

void QuestInfo::SetNowValue() {
  if (state != Orvik::QuestState::inProgress) return;
  const auto counter = RequirementItemSO::Get(requirement);
  // A Count counter has no total to read, so the quest keeps its own value; its listeners are told
  // all the same.
  if (counter->type == RequirementType::Goal) SetValueSilently(counter->GetNowValueForGoal());
  if (counter->type == RequirementType::Accumulate) SetValueSilently(counter->accumulateValue());
  onValueChange(*this);
}

void QuestInfo::Save() {
  // The record does not follow state by itself, so a daily quest copies it before the save is
  // asked for.
  if (type == Orvik::QuestType::daily) userInfoDailyQuest->state = static_cast<int>(state);
  SavedPart::SaveToServer(SaveType::Quest, SavePriority::Middle);
}
