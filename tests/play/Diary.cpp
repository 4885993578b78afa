#include "tests/play/Diary.h"

#include <cmath>
#include <cstdio>

#include "battle/stages/StageModel.h"
#include "engine/core/Enum.h"
#include "engine/system/Format.h"
#include "framework/saved/UserEquipItem.h"
#include "framework/saved/UserInfoLong.h"
#include "framework/text/NumberDisplay.h"
#include "framework/time/DateTimeUtil.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/UserInfoModel.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/hero/TierModel.h"
#include "progression/skills/SkillModel.h"
#include "services/quests/QuestSystemSO.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageEnemy.h"

namespace {

constexpr double day = 24 * 3600;
constexpr double week = 7 * day;

std::string Clock(double seconds) {
  char text[64];
  const auto minutes = static_cast<int64_t>(seconds / 60);
  std::snprintf(text, sizeof text, "day %2d %02d:%02d:%02d", static_cast<int>(seconds / day) + 1,
                static_cast<int>(minutes / 60 % 24), static_cast<int>(minutes % 60),
                static_cast<int>(std::fmod(seconds, 60)));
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
      if (added < 0 || amounts[name] == 0) lastUse[name] = Seconds();
      amounts[name] = count;
    });
  }
}

double Diary::Seconds() const { return (DateTimeUtil::Now() - start).TotalSeconds(); }

void Diary::Write(std::vector<Line>& list, const std::string& text) {
  list.push_back({Seconds(), played, text});
}

void Diary::Note(const std::string& text) {
  Write(lines, text);
  if (isAloud)
    std::printf("%s  %6.0f min  %s\n", Clock(Seconds()).c_str(), played / 60, text.c_str());
}

void Diary::LookAround() {
  std::string found;
  const auto add = [&](const std::string& thing) {
    if (!IsNew(thing)) return;
    found += (found.empty() ? "" : ", ") + thing;
    Write(news, thing);
  };
  for (const auto& [type, gate] : RequirementSystemSO::Instance()->limitationMap)
    if (gate->state == LimitationState::Open) add("[" + gate->name + "]");
  const auto& state = UserInfoModel::Instance();
  for (const auto& ally : ColleagueModel::colleagues()) add(ally->identifier());
  for (const auto& item : state.inventoryItems)
    if (item->level > 0) add(item->identifier);
  for (const auto& item : state.inventoryEtc)
    if (item->value > 0) add(item->identifier);
  add("growth " + std::to_string(GrowthModel::nowTier()));
  if (TierModel::nowTier() > 0) add("promotion " + std::to_string(TierModel::nowTier()));
  const auto next = StageModel::GetNextStageData();
  add(next->chapterName());
  for (const int number : next->enemyDatas()) {
    const std::string figure =
        DB_StageEnemy::GetEntity("Enemy" + std::to_string(number))->spineSO();
    add("the " + figure.substr(0, figure.find('_')));
  }
  if (!found.empty()) Note("new: " + found);
}

void Diary::EndDay() {
  const auto& quests = *Tandrel::QuestSystemSO::Instance();
  const auto stat = [](FinalStatusType type) {
    return Tandrel::NumberDisplay::GetString(StatusConnector::GetValue(type),
                                             E_DisplayType::BigNumber);
  };
  std::string gear;
  for (int order = 0; order < 6; ++order) gear += " " + SkillModel::GetEquip(order)->identifier;
  for (const auto slot :
       {EquippedType::Weapon, EquippedType::Armor, EquippedType::Ring, EquippedType::Necklace})
    gear += " " + EquipmentModel::GetNowEquip(slot);
  Note(
      Format("evening at {0}: {1} fights, {2} lost; attack {3}, health {4}, growth {5},{6}; "
             "quest {7}: {8}",
             StageModel::GetStageTitle().second, fights, losses,
             stat(FinalStatusType::AttackDamage), stat(FinalStatusType::TotalHealth),
             GrowthModel::nowTier(), gear, quests.mainQuestOrder, quests.GetQuestTitle()));
  fights = losses = 0;
  for (const auto& [name, amount] : amounts)
    if (amount > 0 && Seconds() - lastUse[name] > week && IsNew("unused " + name))
      Note("unused for a week: " + std::to_string(amount) + " " + name);
}

std::string Diary::Text() const {
  std::string text;
  for (const Line& line : lines) text += Clock(line.seconds) + "  " + line.text + "\n";
  return text;
}
