/*
 * Takes reports of what the player does and passes them on to the quests and gates that follow the
 * counter. Its type decides how: Goal reads the player's standing afresh, Accumulate adds to a
 * saved total, and Count leaves the adding to the quests. Set has to run before the first report,
 * since it finds the type and the saved record.
 */
#include "game/counters/RequirementItemSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/system/Numbers.h"
#include "framework/saved/UserInfoLong.h"
#include "game/counters/GoalValue.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/QuestInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/save/parts/SavedQuest.h"
#include "tables/common/DB_DataRequirement.h"

DATA_ASSET(RequirementItemSO)

Ref<RequirementItemSO> RequirementItemSO::Get(E_Requirement requirement) {
  return RequirementSystemSO::Instance()->Get(requirement);
}

Ref<RequirementItemSO> RequirementItemSO::Get(std::string_view name) {
  return RequirementSystemSO::Instance()->Get(name);
}

void RequirementItemSO::Set() {
  subscribedQuest.clear();
  contentOpenWaitList.clear();
  data = DB_DataRequirement::GetEntity(Name());
  enumType = EnumParse<E_Requirement>(Name()).value_or(E_Requirement::NONE);
  // TypeWithoutRow searches by enumType, which therefore has to be set first.
  type = data ? data->type() : TypeWithoutRow();
  if (type != RequirementType::Accumulate) return;
  nowInfo = FindOrAddRecord(SavedQuest::Instance().requirements, Name());
  OnValueChange += {this, &RequirementItemSO::Save};
}

RequirementType RequirementItemSO::TypeWithoutRow() const {
  Log::Error("DataRequirement.csv has no row " + Name());
  // Without a row, having a reader in Goal::all makes it a goal; anything else merely counts.
  const bool isGoal = std::ranges::find(Goal::all, enumType, &Goal::requirement) != Goal::all.end();
  return isGoal ? RequirementType::Goal : RequirementType::Count;
}

int64_t RequirementItemSO::GetNowValueForGoal() const { return GoalValue(enumType); }
int64_t RequirementItemSO::accumulateValue() const { return nowInfo ? nowInfo->value : 0; }

// --- Reports ---

void RequirementItemSO::LogValue(int64_t value) {
  // Comes before any value is read or added, because its listeners may reset what this report then
  // counts towards.
  RequirementSystemSO::Instance()->beforeReport();
  const int64_t goalValue = type == RequirementType::Goal ? GetNowValueForGoal() : 0;
  // The total grows before the quests hear of it. A quest that joins during the loop reads the new
  // total in AddQuest and, not being in the copy, does not get the same amount twice.
  if (type == RequirementType::Accumulate) nowInfo->value = WrapAdd(nowInfo->value, value);

  // A copy, for quests come and go while they hear of it.
  for (const auto& quest : RecordList<QuestInfo>(subscribedQuest)) {
    if (type == RequirementType::Goal) {
      // A goal is set, not added to, and an unchanged one tells nobody: at 12, a report that still
      // reads 12 is passed over.
      if (quest->value() != goalValue) quest->SetValue(goalValue);
    } else if (quest->state == Orvik::QuestState::inProgress) {
      quest->AddValue(value);
    }
  }
  OnValueChange(*this);
  RefreshWaitList();

  RefreshMainQuest();
  SavedPart::SaveToServer(SaveType::Quest, SavePriority::High);
}

void RequirementItemSO::RefreshMainQuest() {
  // The quest system reports to a counter itself, which may be this one.
  if (!isMainQuest || isRefreshing) return;
  // While this is set, a report from inside the refresh still counts in full but does not start
  // another refresh, which could otherwise go on without end.
  isRefreshing = true;
  Guard([] { RequirementSystemSO::Instance()->refreshMainQuest(); },
        [this] { return "main quest of counter " + Name(); });
  isRefreshing = false;
}

void RequirementItemSO::CheckWaitList(int64_t value) {
  for (const auto& gate : contentOpenWaitList) gate->Refresh(value);
}

void RequirementItemSO::RefreshWaitList() {
  // Spares the reading of the goal when no gate follows. Gates of a Count counter are not moved
  // here, as it keeps no total to compare.
  if (contentOpenWaitList.empty()) return;
  if (type == RequirementType::Goal) CheckWaitList(GetNowValueForGoal());
  if (type == RequirementType::Accumulate) CheckWaitList(accumulateValue());
}

void RequirementItemSO::Save() { SavedPart::SaveToServer(SaveType::Quest, SavePriority::Low); }

// --- Quests ---

void RequirementItemSO::AddQuest(const RecordPtr<QuestInfo>& quest) {
  const auto isSame = [&](const auto& one) { return one->name == quest->name; };
  if (std::none_of(subscribedQuest.begin(), subscribedQuest.end(), isSame))
    subscribedQuest.push_back(quest);
  quest->SetNowValue();
  // SetNowValue returns early for a quest no longer in progress, so one that has reached its goal
  // tells its listeners here in any case.
  if (quest->value() >= quest->goal) quest->onValueChange(*quest);
}

bool RequirementItemSO::SetMainQuestInfo(std::string_view requirementName,
                                         const RecordPtr<QuestInfo>& quest) {
  isMainQuest = Name() == requirementName;
  // Has to come before AddQuest, or the new main quest would be removed with the old one. It also
  // runs on counters that the new quest does not follow, so that the previous one lets go.
  std::erase_if(subscribedQuest,
                [](const auto& one) { return one->type == Orvik::QuestType::main; });
  if (isMainQuest) AddQuest(quest);
  return true;
}
