#include "ui/screens/items/Page_Veldan_Consumables.h"

#include "engine/content/ContentType.h"
#include "engine/ui/ScrollList.h"
#include "game/items/InventoryModel.h"
#include "progression/gacha/ConsumableModel.h"
#include "tables/items/DB_InventoryConsumable.h"
#include "ui/kit/lists/ScrollData.h"

COMPONENT(Page_Veldan_Consumables)

void Page_Veldan_Consumables::OnCreate() {
  scroll->onSelect += {this, &Page_Veldan_Consumables::OnSelect};
}

BaseMenuPageVeldan& Page_Veldan_Consumables::_Refresh() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& item : ConsumableModel::GetList()) {
    if (InventoryModel::GetMyItemCount(item->name()) < 1) continue;
    rows.push_back(std::make_shared<ScrollData>(item->name()));
    rows.back()->index = static_cast<int>(rows.size()) - 1;
  }
  empty->SetActive(rows.empty());
  scroll->Replace(rows);
  return *this;
}

void Page_Veldan_Consumables::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(BottomEventType::InventoryItemSelect,
        std::static_pointer_cast<ScrollData>(record)->identifier);
}
