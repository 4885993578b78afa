#include "shelf/items/ItemPages.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/treasures/DB_Treasure.h"
#include "ui/screens/treasures/TreasureIcon.h"
#include "ui/screens/treasures/UI_TreasureSlotItem.h"

COMPONENT(Page_ConsumableUse)
COMPONENT(Page_EquipInfo)
COMPONENT(Page_EquipOption)
COMPONENT(Page_PetInfo)
COMPONENT(Page_TierUPChallenge)
COMPONENT(Page_TreasureInfo)

BaseMenuPage& Page_TreasureInfo::_Set(const std::string& treasure) {
  const auto row = TreasureModel::Get(treasure);
  item->SetData(row->grade()).icon->Show(treasure);
  itemName->SetText(TreasureModel::GetTitleLocalText(treasure));
  effectValue->SetText(TreasureModel::GetOwnStatus(treasure));
  info->SetText(TreasureModel::GetEquipDescription(
      treasure, *row, std::max<int64_t>(InventoryModel::GetMyItemLevel(treasure), 1)));
  return *this;
}

void Page_TreasureInfo::PlayExpUp() {
  for (const auto& anim : anims) anim->SetTrigger("show");
  item->Select();
}
