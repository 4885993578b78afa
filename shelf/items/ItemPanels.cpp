#include "shelf/items/ItemPanels.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/items/GradeModel.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/UIGradeTag.h"
#include "ui/screens/gear/UI_EquipOptionItem.h"

COMPONENT(UI_Page_ConsumableUse)
COMPONENT(UI_Page_EquipOption)
COMPONENT(UI_Page_PetInfo)
COMPONENT(UI_Page_TierUpChallenge)
COMPONENT(PetTag)
COMPONENT(PetStatusItem)

void ItemPanel::SetData(const std::string& item) {
  identifier = item;
  Refresh();
}

void ItemPanel::Refresh() {
  if (!identifier.empty()) SetUI();
}

void ItemPanel::SetUI() {
  box->Set()
      .SetIcon(InventoryModel::GetIcon(identifier))
      .SetGrade(InventoryModel::GetGrade(identifier));
  itemName->SetText(InventoryModel::GetLocalText(identifier));
}

void UI_Page_ConsumableUse::SetUI() {
  ItemPanel::SetUI();
  if (InventoryModel::GetInventoryItemType(identifier) == InventoryType::Consumable)
    info->SetKey(InventoryModel::GetConsumablesInfo(identifier));
  else
    info->SetText(EquipmentModel::GetEquipStatusInfo(identifier));
}

void UI_Page_ConsumableUse::SetCount(int value) {
  count = std::clamp(value, 1, most);
  useCount->SetText(std::to_string(count));
}

void UI_Page_EquipOption::SetUI() {
  ItemPanel::SetUI();
  grade->Set(identifier);
  OwnInfo->SetText(EquipmentModel::GetEquipStatusInfo(identifier));
  for (size_t i = 0; i < infos.size(); ++i)
    infos[i]->Set(identifier, static_cast<int>(i)).Refresh();
}

void PetTag::Set(int grade) {
  tag->SetText(GradeModel::GetLabel(grade));
  tag->color = GradeModel::GetTagColor(grade);
}

void PetStatusItem::Set(const std::string& status) { info->SetText(status); }

void UI_Page_PetInfo::SetUI() {
  ItemPanel::SetUI();
  for (const auto& tag : tags) tag->Set(InventoryModel::GetGrade(identifier));
  items.at(0)->Set(EquipmentModel::GetEquipStatusInfo(identifier));
  items.at(1)->Set(EquipmentModel::GetOwnStatusInfo(identifier));
}
