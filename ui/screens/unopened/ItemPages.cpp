#include "ui/screens/unopened/ItemPages.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "framework/text/StringUtil.h"
#include "game/items/InventoryModel.h"
#include "game/stats/StatusConnector.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/UIGradeTag.h"
#include "ui/screens/treasures/UI_TreasureSlotItem.h"

COMPONENT(Page_ConsumableUse)
COMPONENT(Page_EquipInfo)
COMPONENT(Page_EquipOption)
COMPONENT(Page_PetInfo)
COMPONENT(Page_TierUPChallenge)
COMPONENT(Page_TreasureInfo)

BaseMenuPage& ItemPage::_Set(const std::string& item) {
  identifier = item;
  return _Refresh();
}

BaseMenuPage& ItemPage::_Refresh() {
  if (identifier.empty()) return *this;
  box->Set()
      .SetIcon(InventoryModel::GetIcon(identifier))
      .SetGrade(InventoryModel::GetGrade(identifier));
  itemName->SetText(InventoryModel::GetLocalText(identifier));
  return *this;
}

BaseMenuPage& Page_ConsumableUse::_Set(const std::string& item) {
  count = 1;
  return ItemPage::_Set(item);
}

BaseMenuPage& Page_ConsumableUse::_Refresh() {
  if (!identifier.empty())
    info->SetText(Tandrel::StringUtil::GetString(InventoryModel::GetConsumablesInfo(identifier)));
  useCount->SetText(Format("{0}", count));
  return ItemPage::_Refresh();
}

void Page_ConsumableUse::SetCount(int value) {
  count = std::clamp(value, 1, 10);
  _Refresh();
}

BaseMenuPage& Page_EquipOption::_Refresh() {
  if (!identifier.empty()) {
    grade->Set(identifier);
    OwnInfo->SetText(
        Format("{0} {1:F0}%",
               StatusConnector::GetStatusLocalName(EquipmentModel::GetEquipStatus(identifier)),
               EquipmentModel::GetEquipStatusValue(identifier)));
  }
  return ItemPage::_Refresh();
}

BaseMenuPage& Page_TreasureInfo::_Select(int category) {
  item->SetData(category).Refresh();
  return *this;
}

void Page_TreasureInfo::PlayExpUp() { item->Select(); }
