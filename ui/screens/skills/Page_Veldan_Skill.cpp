#include "ui/screens/skills/Page_Veldan_Skill.h"

#include "engine/content/ContentType.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/skills/SkillModel.h"
#include "tables/skills/DB_Skill.h"

COMPONENT(Page_Veldan_Skill)

std::vector<std::shared_ptr<SkillScrollData>> Page_Veldan_Skill::LoadData() const {
  std::vector<std::shared_ptr<SkillScrollData>> rows;
  // Quests lead to the first that he could use, or to the one that a quest asks for.
  std::shared_ptr<SkillScrollData> useful;
  for (const auto& skill :
       SkillModel::GetList(isSummon ? ::SkillType::Summon : ::SkillType::Transition)) {
    const auto row = std::make_shared<SkillScrollData>();
    row->identifier = skill->name();
    const bool isAskedFor = isSummon && (skill->rank() == 1 || skill->rank() == 5);
    if (isAskedFor) row->marker = "Btn_Skill" + std::to_string(skill->rank());
    if ((!useful || isAskedFor) && InventoryModel::isOwn(row->identifier) &&
        !EquipmentModel::IsEquippedEquipment(row->identifier))
      useful = row;
    rows.push_back(row);
  }
  if (useful) useful->equipMarker = "Btn_Equip_Skill";
  return rows;
}

std::string Page_Veldan_Skill::OwnStatus() const { return SkillModel::GetOwnStatusTotalValue(); }

bool Page_Veldan_Skill::HasEmptySlot() const { return SkillModel::HasEmptySlot(); }
