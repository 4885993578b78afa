#include "ui/screens/store/UI_StorePanelOneByTwoItem.h"

#include <memory>

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"
#include "engine/ui/Box.h"
#include "game/items/InventoryModel.h"
#include "liveops/store/StoreModel.h"

COMPONENT(UI_StorePanelOneByTwoItem)

BaseMenuPageStorePanelItem& UI_StorePanelOneByTwoItem::_Refresh() {
  StoreCard::_Refresh();
  const std::string costume = Costume();
  character->Owner().SetActive(!costume.empty());
  info->SetActive(!costume.empty());
  if (!costume.empty()) Wardrobe::DressInCostume(*character, costume);
  return *this;
}

std::string UI_StorePanelOneByTwoItem::Costume() const {
  for (const auto& [item, amount] : StoreModel::GetItems(Product()))
    if (InventoryModel::GetInventoryItemType(item) == InventoryType::CharacterCostume) return item;
  return {};
}

void UI_StorePanelOneByTwoItem::OnClickInfo() {
  const auto about = std::make_shared<ToolTipEventData>();
  about->value = Costume();
  about->parent = tooltipParent;
  onEvent(about, BottomEventType::ToolTip);
}
