/*
 * Builds the counters and gates, answers what is open, and leads the player through notices of
 * newly opened content. Set makes the counters first, then the released maxima, then the gates,
 * which attach themselves to their counters. A gate that opens calls OnGateOpen, which puts its
 * name in waitingList; OpenContent queues ShowNextNotice, and closing a notice starts the next
 * round. The saved contentOpens list holds what has been dealt with, and it keeps a gate from
 * being announced twice.
 */
#include "game/counters/RequirementSystemSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "framework/time/ScheduleSystem.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/save/parts/SavedQuest.h"
#include "game/text/StringUtil.h"
#include "tables/common/DB_DataContentOpen.h"
#include "tables/common/DB_DataLevelMax.h"
#include "tables/common/InventoryType.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/layer/Tables.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageChapter.h"

DATA_ASSET(RequirementSystemSO)

using Tandrel::StringUtil;

// --- Set-up ---

void RequirementSystemSO::Set() {
  // A second call would attach listeners and gates again, so a filled map ends it.
  if (!itemMap.empty()) return;
  for (const auto& row : DB_DataRequirement::FindEntities()) AddCounter(row->name());
  // The game reports to all of these, whatever the table lacks.
  for (const auto& [name, requirement] : EnumMembers<E_Requirement>())
    if (requirement != E_Requirement::NONE) AddCounter(std::string(name));
  for (const auto& item : items) {
    item->Set();
    itemMap[item->Name()] = item;
  }
  // Get uses the member's value as an index here, so the members have to be numbered from 0 in
  // order. NONE is not left out, and a member without a counter leaves an empty entry, so that the
  // later ones keep their places.
  for (const auto& member : EnumMembers<E_Requirement>())
    byType.push_back(itemMap.Get(member.name));
  SetLevelMax();
  // Gates look their counters up by name as they are made, so itemMap has to be full by now.
  SetLimitation();
}

void RequirementSystemSO::AddCounter(const std::string& name) {
  const auto isNamed = [&](const auto& item) { return item->Name() == name; };
  if (std::any_of(items.begin(), items.end(), isNamed)) return;
  // ofTable owns the counter; items is given only a plain pointer to it. A name that is there
  // already, such as that of a configured asset, returns above and keeps its counter.
  ofTable.push_back(Make<RequirementItemSO>());
  ofTable.back()->SetName(name);
  items.push_back(ofTable.back().get());
}

void RequirementSystemSO::SetLevelMax() {
  if (!levelMaxMap.empty()) return;
  const auto released = [](std::string_view name) -> int64_t {
    return DB_DataLevelMax::GetEntity(name)->value();
  };
  levelMaxMap = {{InventoryType::Weapon, released("WeaponRank")},
                 {InventoryType::Armor, released("ArmorRank")},
                 {InventoryType::Necklace, released("NecklaceRank")},
                 {InventoryType::Ring, released("RingRank")},
                 {InventoryType::CharacterCostume, released("Costume")},
                 {InventoryType::Skill, released("SkillRank")},
                 {InventoryType::SpiritStone, released("SpiritStoneRank")},
                 {InventoryType::Colleague, released("Colleague")}};
  for (const char* name : {"Tier", "WorldTreeLevel", "LastChapter", "ColleagueUpgrade"})
    levelMaxEtcMap[name] = released(name);

  for (const auto& dungeon : DB_DungeonType::FindEntities()) {
    // The dungeon's name is also the name of its table of levels. The last row is taken as the
    // highest, so those tables have to be in ascending order.
    const Table* levels = Tables::Find(dungeon->name());
    // How far the trials lead, DataLevelMax says.
    if (dungeon->type() != DungeonType::Tier && levels && !levels->Rows().empty())
      levelMaxDungeonMap[dungeon->type()] = levels->Rows().back()->Get<int64_t>("level");
  }
  // Needs LastChapter from the loop above, and finds the chapter whose order equals it.
  const auto chapter = DB_StageChapter::FindEntity(
      [&](const auto& row) { return row.order() == levelMaxEtcMap["LastChapter"]; });
  // The reference writes straight into the map. If that chapter's stages have levels 181 to 200
  // and the entry starts at 0, it ends at 200.
  int64_t& last = levelMaxDungeonMap[DungeonType::Normal];
  DB_Stage::ForEachEntity([&](const DB_Stage& stage) {
    if (stage.chapterName() == chapter->name()) last = std::max(last, stage.level());
  });
}

void RequirementSystemSO::SetLimitation() {
  const auto& shown = SavedQuest::Instance().contentOpens;
  for (const auto& row : DB_DataContentOpen::FindEntities()) {
    const auto gate = MakeRecord<LimitationInfo>(row->name());
    limitationMap[GateName(gate->name)] = gate;
    if (gate->requirementItem) gate->requirementItem->contentOpenWaitList.push_back(gate);
    // Only a gate that the player has not been told of gets a listener, so those in the saved list
    // open without a new notice.
    if (std::find(shown.begin(), shown.end(), gate->name) == shown.end())
      gate->AddListener({this, &RequirementSystemSO::OnGateOpen});
    else if (gate->state == LimitationState::Wait)
      // Nobody loses what he has had, whatever it waits for by now.
      gate->state = LimitationState::Open;
  }
}

// --- Counters ---

Ref<RequirementItemSO> RequirementSystemSO::Get(E_Requirement requirement) const {
  const auto index = static_cast<size_t>(requirement);
  // A value beyond the list and an empty entry end alike, in an error and an empty result. The
  // search by name below logs nothing.
  if (index < byType.size() && byType[index]) return byType[index];
  Log::Error("there is no counter " + EnumName(requirement));
  return nullptr;
}

Ref<RequirementItemSO> RequirementSystemSO::Get(std::string_view name) const {
  return itemMap.Get(name);
}

void RequirementSystemSO::SetMainQuest(std::string_view requirementName,
                                       const RecordPtr<QuestInfo>& quest) {
  // All counters are called, not just the one that matches, because the others have to drop the
  // previous main quest.
  for (const auto& item : items) item->SetMainQuestInfo(requirementName, quest);
}

bool RequirementSystemSO::IsAchieve(E_Requirement requirement, int value) const {
  // Strictly more: for a value of 10, a player at 10 has not achieved it and one at 11 has.
  return Get(requirement)->GetNowValueForGoal() > value;
}

// --- Gates ---

bool RequirementSystemSO::IsOpen(const GateName& limitation) {
  const auto found = limitationMap.find(limitation);
  // Content without a row has no gate and counts as open.
  if (found == limitationMap.end()) return true;
  const auto gate = found->second;
  if (gate->state == LimitationState::NotIncluded) return false;
  if (gate->state == LimitationState::Wait) {
    // A gate that waits for nothing there is would never open.
    if (!gate->requirementItem) return true;
    // Refreshing may open this gate and others of the same counter, and so add to waitingList.
    // While a notice is on screen the gates are left as they are, and the answer is the last known
    // state.
    if (!notice) gate->requirementItem->RefreshWaitList();
  }
  return gate->state == LimitationState::Open;
}

std::string RequirementSystemSO::GetLimitMessage(const GateName& limitation) const {
  constexpr std::string_view slot = "SkillSlot";
  // The rest of the name picks the text: "SkillSlot3" gives "toast_skill_slot_open_msg3".
  if (limitation.name.starts_with(slot))
    return StringUtil::GetString("toast_skill_slot_open_msg" + limitation.name.substr(slot.size()));
  const auto row = DB_DataContentOpen::GetEntity(limitation.name);
  if (!row->enable()) return StringUtil::GetString("toast_contentsopen_enable_false");
  const auto counter = DB_DataRequirement::GetEntity(row->requirement());
  if (!counter || Trim(counter->toast_string()).empty())
    return StringUtil::GetString("requirement_toast_Null");
  return StringUtil::GetString(counter->toast_string(), row->requirementValue());
}

// --- Notices of what has opened ---

void RequirementSystemSO::OnGateOpen(LimitationInfo& gate) {
  const auto& shown = SavedQuest::Instance().contentOpens;
  const auto isIn = [&](const auto& list) {
    return std::find(list.begin(), list.end(), gate.name) != list.end();
  };
  // Checks both lists, so a gate can be handed in repeatedly, as FindNotices does, and still waits
  // only once.
  if (!isIn(shown) && !isIn(waitingList)) waitingList.push_back(gate.name);
}

void RequirementSystemSO::SkipOldNotices() {
  auto& userInfo = SavedQuest::Instance();
  // One entry is enough to show that this save already knows notices.
  if (!userInfo.contentOpens.empty()) return;
  // Opens what the loaded progress has reached. The listeners fill waitingList, which then tells
  // whether anything opened.
  for (const auto& item : items) item->RefreshWaitList();
  // For a new player no gate has opened yet. He is told of all, also of what is open from the
  // start.
  if (waitingList.empty()) return;
  // The waiting notices are dropped and every open gate is recorded as told, including those open
  // from the start, so FindNotices will not bring them back.
  waitingList.clear();
  for (const auto& [limitation, gate] : limitationMap)
    if (gate->state == LimitationState::Open) userInfo.contentOpens.push_back(gate->name);
  userInfo.SaveToServer(SaveType::Quest, SavePriority::Middle);
}

void RequirementSystemSO::FindNotices() {
  for (const auto& row : DB_DataContentOpen::FindEntities()) {
    // at() throws when a row has no gate, so Set has to come first.
    const auto& gate = limitationMap.at(GateName(row->name()));
    if (gate->state == LimitationState::Open) OnGateOpen(*gate);
  }
}

void RequirementSystemSO::OpenContent() {
  // With a notice on screen nothing is queued, since OnNoticeClosed calls this again.
  if (notice) return;
  Orvik::ScheduleSystem::Instance().queue.Enqueue({this, &RequirementSystemSO::ShowNextNotice});
}

void RequirementSystemSO::ForgetNotice(const GateName& limitation) {
  // A name that was not waiting changes nothing, and so causes no save.
  if (std::erase(waitingList, limitation.name) == 0) return;
  auto& userInfo = SavedQuest::Instance();
  userInfo.contentOpens.push_back(limitation.name);
  userInfo.SaveToServer(SaveType::Quest, SavePriority::Middle);
}

void RequirementSystemSO::ShowNextNotice() {
  auto& userInfo = SavedQuest::Instance();
  auto& shown = userInfo.contentOpens;
  // Entries without a title are recorded and the loop goes on to the next; it stops once a notice
  // is on screen.
  while (!waitingList.empty() && !notice) {
    // A copy, because the erase below shifts the list's elements while it compares them with this
    // name. The request refers to this string too, and it lives only for this round.
    const std::string name = waitingList.front();
    if (std::find(shown.begin(), shown.end(), name) == shown.end()) {
      // What has no title opens without a word. Where nobody can show the others, they wait for a
      // scene that can.
      const bool isTold = !DB_DataContentOpen::GetEntity(name)->openTitle().empty();
      if (isTold && !Answers<ContentOpened>::Ask(
                        {name, notice, {this, &RequirementSystemSO::OnNoticeClosed}}))
        return;
      // Recorded as soon as it is shown, without waiting for the player to close it.
      shown.push_back(name);
      userInfo.SaveToServer(SaveType::Quest, SavePriority::Middle);
    }
    std::erase(waitingList, name);
  }
}

void RequirementSystemSO::OnNoticeClosed() {
  // Has to be cleared first, because OpenContent returns at once while a notice is set.
  notice = nullptr;
  OpenContent();
}
