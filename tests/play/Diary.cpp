#include "tests/play/Diary.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>

#include "battle/stages/StageModel.h"
#include "engine/core/Enum.h"
#include "engine/system/Format.h"
#include "framework/saved/UserInfoLong.h"
#include "framework/time/DateTimeUtil.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventInfo.h"
#include "liveops/events/GameEventSystem.h"
#include "liveops/quests/QuestSystemSO.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/hero/TierModel.h"
#include "tables/common/DB_DataContentOpen.h"
#include "tables/growth/DB_GrowthTier.h"
#include "tables/items/CurrencyType.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageEnemy.h"
#include "tables/town/DB_FieldBuilding.h"
#include "town/TownModel.h"

namespace {

constexpr double day = 24 * 3600;
// So many evenings a currency may lie around.
constexpr int longestIdle = 7;
// The evenings on which it tells what moves the battle power, besides the last.
constexpr std::array daysOfPower{1, 2, 7, 15};
// Of many things of one kind, only so many are named.
constexpr size_t mostNames = 5;

std::string Clock(double seconds) {
  char text[64];
  const auto minutes = static_cast<int64_t>(seconds / 60);
  std::snprintf(text, sizeof text, "day %2d %02d:%02d:%02d", static_cast<int>(seconds / day) + 1,
                static_cast<int>(minutes / 60 % 24), static_cast<int>(minutes % 60),
                static_cast<int>(std::fmod(seconds, 60)));
  return text;
}

// How many per cent a tenth more of that stat adds to the battle power.
std::string PowerOfATenth(FinalStatusType type) {
  const auto stat = StatusConnector::Instance()->GetStatus(type);
  const double power = StatusConnector::GetBattlePower().ToDouble();
  stat->cheatValue = stat->value * 1.1;
  stat->isCheat = true;
  const double more = StatusConnector::GetBattlePower().ToDouble() / power - 1;
  stat->isCheat = false;
  char text[16];
  std::snprintf(text, sizeof text, "%.1f %%", 100 * more);
  return text;
}

}  // namespace

void Diary::Begin() {
  start = DateTimeUtil::Now();
  for (const auto& member : EnumMembers<CurrencyType>()) {
    const auto type = static_cast<CurrencyType>(member.value);
    if (type != CurrencyType::Gold && !CurrencyModel::Get(type)) continue;
    const std::string name(member.name);
    CurrencyModel::Subscribe(type, [this, name](int64_t count, int64_t added, std::string_view) {
      Purse& purse = purses[name];
      purse.amount = count;
      purse.earned += std::max<int64_t>(added, 0);
    });
  }
}

double Diary::Seconds() const { return (DateTimeUtil::Now() - start).TotalSeconds(); }

int Diary::Day() const { return static_cast<int>(Seconds() / day) + 1; }

void Diary::Write(std::vector<Line>& list, const std::string& text) {
  list.push_back({Seconds(), played, text});
}

void Diary::Note(const std::string& text) {
  Write(lines, text);
  if (isAloud)
    std::printf("%s  %6.0f min  %s\n", Clock(Seconds()).c_str(), played / 60, text.c_str());
}

void Diary::LookAround() {
  using Tandrel::StringUtil;
  // What happened, and of what kind, in the order in which it is told.
  std::vector<std::pair<std::string, std::vector<std::string>>> found;
  const auto add = [&](const char* verb, const std::string& thing, const std::string& name) {
    if (!IsNew(thing)) return false;
    Write(news, thing);
    if (found.empty() || found.back().first != verb) found.push_back({verb, {}});
    found.back().second.push_back(name);
    return true;
  };
  const auto open = [&](const char* verb, const std::string& thing, const std::string& name) {
    if (add(verb, thing, name) && !name.empty()) openings[name] = Day();
  };

  const auto next = StageModel::GetNextStageData();
  open("reaches", next->chapterName(), StageModel::GetNextStageChapterTitle());
  for (const int number : next->enemyDatas()) {
    std::string figure = DB_StageEnemy::GetEntity("Enemy" + std::to_string(number))->spineSO();
    figure.resize(std::min(figure.size(), figure.find('_')));
    add("meets", figure, figure);
  }
  if (const int64_t tier = TierModel::nowTier(); tier > 0) {
    const std::string name = "Tier" + std::to_string(tier);
    add("is promoted to", name, TierModel::GetLocalName(name));
  }
  const auto growth = GrowthModel::GetNowData();
  add("grows to", growth->name(), StringUtil::GetString(growth->titleLocalizationKey()));
  for (const auto& [type, gate] : RequirementSystemSO::Instance()->limitationMap)
    if (gate->state == LimitationState::Open)
      open("opens", gate->name, StringUtil::GetString(gate->Data()->openTitle()));
  for (const auto& building : TownModel::GetBuildingList())
    if (TownModel::myWorldTreeLevel() >= building->worldTreeUnlockLevel())
      open("opens", building->name(), TownModel::GetTitle(building->name()));
  for (const auto& ally : ColleagueModel::colleagues())
    add("is joined by", ally->identifier(), ColleagueModel::GetLocalText(ally->identifier()));
  // One that comes back is new again.
  for (const auto& event : Tandrel::GameManager::Instance().gameEventSystem->GetInfoList())
    if (event->isOn())
      add("is invited to", event->identifier + std::to_string(event->startDate.DayNumber()),
          event->Title());
  const auto& state = UserInfoModel::Instance();
  const auto findItem = [&](const std::string& item) {
    add("finds", item, InventoryModel::GetLocalText(item));
  };
  for (const auto& item : state.inventoryItems)
    if (item->level > 0) findItem(item->identifier);
  for (const auto& item : state.inventoryEtc)
    if (item->value > 0) findItem(item->identifier);

  std::string text;
  for (const auto& [verb, names] : found) {
    text += (text.empty() ? "" : "; ") + verb;
    for (size_t i = 0; i < std::min(names.size(), mostNames); ++i)
      text += (i == 0 ? " " : ", ") + names[i];
    if (names.size() > mostNames) text += Format(" and {0} more", names.size() - mostNames);
  }
  if (!text.empty()) Note(text);
}

void Diary::CountFight(bool isWon, bool isOnRoad) {
  ++fights;
  if (!isWon) ++losses;
  if (!isOnRoad) return;
  if (isWon) ++gained;
  lossesInARow = isWon ? 0 : lossesInARow + 1;
  longestRow = std::max(longestRow, lossesInARow);
}

void Diary::EndDay() {
  const auto& quests = *Tandrel::QuestSystemSO::Instance();
  const auto stat = [](FinalStatusType type) {
    return Tandrel::NumberDisplay::GetString(StatusConnector::GetValue(type),
                                             E_DisplayType::BigNumber);
  };
  std::string gear;
  for (const auto slot :
       {EquippedType::Weapon, EquippedType::Armor, EquippedType::Ring, EquippedType::Necklace})
    if (const std::string item = EquipmentModel::GetNowEquip(slot); !item.empty())
      gear += ", " + item;
  Note(
      Format("evening at {0}: {1} stages gained; {2} fights, {3} lost, {4} in a row on one stage; "
             "attack {5}, health {6}, growth {7}{8}; quest {9}: {10}",
             StageModel::GetStageTitle().second, gained, fights, losses, longestRow,
             stat(FinalStatusType::AttackDamage), stat(FinalStatusType::TotalHealth),
             GrowthModel::nowTier(), gear, quests.mainQuestOrder, quests.GetQuestTitle()));
  if (StageModel::IsLastStageLevel() || std::ranges::find(daysOfPower, Day()) != daysOfPower.end())
    Note(Format("battle power {0}; a tenth more attack adds {1}, health {2}, defence {3}",
                Tandrel::NumberDisplay::Divided(StatusConnector::GetBattlePower()),
                PowerOfATenth(FinalStatusType::AttackDamageMultiplier),
                PowerOfATenth(FinalStatusType::HealthPower),
                PowerOfATenth(FinalStatusType::DefenceMultiplier)));
  fights = losses = gained = longestRow = 0;
  for (auto& [name, purse] : purses) {
    purse.idleDays = purse.amount > purse.earned ? purse.idleDays + 1 : 0;
    purse.earned = 0;
    if (purse.idleDays == longestIdle)
      Note(Format("unused for a week: {0} {1}", purse.amount, name));
  }
}

std::string Diary::Text() const {
  std::string text;
  for (const Line& line : lines) text += Clock(line.seconds) + "  " + line.text + "\n";
  return text;
}
