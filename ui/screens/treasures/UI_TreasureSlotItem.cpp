#include "ui/screens/treasures/UI_TreasureSlotItem.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/treasures/DB_Treasure.h"
#include "ui/screens/treasures/TreasureIcon.h"

COMPONENT(UI_TreasureSlotItem)

UI_TreasureSlotItem& UI_TreasureSlotItem::SetData(int category) {
  group = category;
  title->SetText(TreasureModel::GetCategoryName(group));
  return Refresh();
}

UI_TreasureSlotItem& UI_TreasureSlotItem::Refresh() {
  const auto slot =
      static_cast<EquippedType>(static_cast<int>(EquippedType::Treasure1) + group - 1);
  const std::string worn = EquipmentModel::GetNowEquip(slot);
  if (!worn.empty()) {
    icon->Show(worn);
    return *this;
  }
  const auto kind = TreasureModel::GetList(group);
  const auto owned = std::ranges::find_if(
      kind, [](const auto& one) { return InventoryModel::isOwn(one->name()); });
  icon->ShowCategory(group, owned == kind.end());
  icon->SetNew(owned != kind.end() && TreasureModel::IsNew((*owned)->name()));
  return *this;
}

UI_TreasureSlotItem& UI_TreasureSlotItem::Select() {
  icon->Play();
  return *this;
}

UI_TreasureSlotItem& UI_TreasureSlotItem::SetEvent(Callback<void()> value) {
  icon->onEvent = std::move(value);
  return *this;
}
