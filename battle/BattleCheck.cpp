// Has the check of all content tell of rows that name what no battle can show.
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/hero/McSkillModel.h"
#include "characters/hero/SkillDataSO.h"
#include "progression/stones/SpiritStoneDataSO.h"
#include "progression/stones/SpiritStoneLoaderSO.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/layer/Tables.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"

namespace {

const bool areBattlesChecked = Tables::AddCheck([](std::vector<std::string>& faults) {
  const auto need = [&](const auto& isThere, const TableRow& row, const char* field,
                        const char* where) {
    if (!isThere)
      faults.push_back(row.GetTable().Place(row, field) + ": " + where + " has no line for it");
  };

  const auto skills = DataAsset::Load<McSkillModel>("McSkillModel");
  const auto figures = DataAsset::Load<CharacterSpineLoaderSO>("CharacterSpineLoader");
  const auto stones = DataAsset::Load<SpiritStoneLoaderSO>("SpiritStoneLoaderSO");
  // Their own faults are told of already.
  if (!skills || !figures || !stones) return;

  DB_Skill::ForEachEntity([&](const DB_Skill& skill) {
    const auto brought = skills->GetSkillDataAsset(skill.name());
    need(brought, skill, "name", "data/skills");
    if (!brought || brought->skillType != SkillType::Summon ||
        brought->skillPlayType != SkillPlayType::bySpineAnimation)
      return;
    // Without these it would be there at once, and gone at once.
    const auto& figure = brought->spineAsset;
    for (const char* action : {"Enter", "Exit"})
      if (figure && !figure->FindAction(action))
        faults.push_back(figure->Name() + " has no animation \"" + action + "\"");
  });
  DB_Colleague::ForEachEntity([&](const DB_Colleague& ally) {
    need(figures->GetColleagueAsset(ally.spine()), ally, "spine", "CharacterSpineLoader.xml");
  });
  DB_SpiritStone::ForEachEntity([&](const DB_SpiritStone& stone) {
    need(stones->GetSpiritStoneData(stone.name()), stone, "name", "SpiritStoneLoaderSO.xml");
  });
});

}  // namespace
