#include "tables/skills/DB_Skill.h"

#include <map>

#include "tables/common/DB_DataStatus.h"
#include "tables/items/ItemCheck.h"
#include "tables/skills/DB_SkillModeChange.h"
#include "tables/skills/HitCheck.h"

void DB_Skill::CheckRows(TableCheck& check) {
  check.Needs({"Summon_Donkey", "Summon_Pachycephalo", "Transition_Wolf", "Transition_Kangaroo",
               "Transition_Bear", "Transition_KnightCat"});
  CheckItems(check, {InventoryType::Skill});
  // For whoever has all that hurries skills.
  const auto hurry = DB_DataStatus::GetEntity("SkillCoolTimeReduce");
  const double shortest = hurry ? 1 - hurry->maxValue() : 1;
  CheckLevels(check);
  CheckHits(check);
  check.AboveZero({"coolTime", "baseCoefficient"});
  // A skill of each chain that merges lead through, by rank.
  std::map<std::pair<bool, int>, RowPtr<DB_Skill>> chains;
  ForEachEntity([&](const DB_Skill& row) {
    const bool isSummon = row.type() == SkillType::Summon;
    chains[{isSummon, row.rank()}] = &row;
    if (row.type() == SkillType::NONE)
      check.Fault(row, "type", "must be Summon, Transition or TransitionModeChange");
    for (const auto& tag : row.attributeType())
      if (tag == "Nature") check.Fault(row, "attributeType", "the element is called Wind");
    if (isSummon && row.actionOrderNum() < 1)
      check.Fault(row, "actionOrderNum", "the hero has no Skill0 to summon with");
    if (row.type() != SkillType::TransitionModeChange) return;
    if (const auto form = DB_SkillModeChange::GetEntity(row.name()); !form)
      check.Fault(row, "type", "SkillModeChange has no row of this name");
    else if (form->duration() > row.coolTime() * shortest)
      check.Fault(row, "coolTime", "it would be ready before the form ends");
  });
  for (const auto& [place, row] : chains)
    if (place.second > 1 && !chains.contains({place.first, place.second - 1}))
      check.Fault(*row, "rank", "there is no skill of the rank below to merge from");
  // The quest for the first skill points at one and counts the other.
  const auto first = FindEntity([](const auto& row) { return row.rank() == 1; });
  if (first && GetEntity("Summon_Donkey") && first->name() != "Summon_Donkey")
    check.Fault(*first, "rank", "Summon_Donkey must be the first row of rank 1");
}
