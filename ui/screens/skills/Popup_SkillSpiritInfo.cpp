#include "ui/screens/skills/Popup_SkillSpiritInfo.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "game/items/InventoryModel.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/IndicatorNew.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/screens/skills/SkillCard.h"

COMPONENT(Popup_SkillSpiritInfo)

using Tandrel::StringUtil;

Popup_SkillSpiritInfo& Popup_SkillSpiritInfo::Set(const std::string& item) {
  identifier = item;
  frame->SetTitle(InventoryModel::GetLocalText(item));
  _Refresh();
  return *this;
}

BasePopup& Popup_SkillSpiritInfo::_Refresh() {
  if (identifier.empty()) return *this;
  card->Show(identifier);
  SetButton();
  return *this;
}

bool Popup_SkillSpiritInfo::IsSkill() const {
  return InventoryModel::GetInventoryItemType(identifier) == InventoryType::Skill;
}

void Popup_SkillSpiritInfo::SetButton() {
  const bool isOwned = InventoryModel::isOwn(identifier);
  const bool isWorn = EquipmentModel::IsEquippedEquipment(identifier);
  const bool isMax = EquipmentModel::IsMaxLevel(identifier);
  equipButton->SetButton(!isOwned ? ButtonType::Gray
                         : isWorn ? ButtonType::Blue
                                  : ButtonType::Green);
  equipButton->SetLabel(
      StringUtil::GetString(isWorn ? "equipment_btn_remove" : "common_btn_equip"));
  equipIndi->Mark(!isOwned || isWorn              ? ""
                  : !IsSkill()                    ? "Btn_SpiritStone_Equip"
                  : identifier == "Summon_Donkey" ? "Btn_Equip_Skill1"
                                                  : "Btn_Equip_Skill");
  const bool canImprove = isOwned && (isMax ? EquipmentModel::CheckMerge(identifier)
                                            : EquipmentModel::CanLevelUp(identifier));
  reinforeceButton->SetButton(canImprove ? ButtonType::Yellow : ButtonType::Gray);
  reinforeceButton->SetLabel(
      StringUtil::GetString(isMax ? "equipment_btn_merge" : "property_btn_levelup"));
}

std::vector<std::string> Popup_SkillSpiritInfo::Kind() const {
  std::vector<std::string> names;
  const auto add = [&](const auto& rows) {
    for (const auto& row : rows) names.push_back(row->name());
  };
  if (IsSkill())
    add(SkillModel::GetList(SkillModel::Get(identifier)->type()));
  else
    add(SpiritStoneModel::GetList());
  return names;
}

void Popup_SkillSpiritInfo::Step(int by) {
  const auto kind = Kind();
  const auto count = static_cast<int>(kind.size());
  const auto at = static_cast<int>(std::ranges::find(kind, identifier) - kind.begin());
  Set(kind[(at + by + count) % count]);
}
