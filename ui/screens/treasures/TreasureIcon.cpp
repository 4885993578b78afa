#include "ui/screens/treasures/TreasureIcon.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/items/InventoryModel.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/treasures/DB_Treasure.h"

COMPONENT(TreasureIcon)

using Tandrel::StringUtil;

TreasureIcon& TreasureIcon::Show(const std::string& treasure) {
  const int64_t owned = InventoryModel::GetMyItemLevel(treasure);
  icon->Owner().SetActive(true);
  icon->SetSprite(SpriteResourceModel::GetSprite(TreasureModel::GetIcon(treasure)));
  icon->isGrey = owned < 1;
  ShowFrame(TreasureModel::Get(treasure)->grade(), owned < 1);
  level->SetText(owned < 1 ? ""
                 : TreasureModel::IsMaxLevel(treasure)
                     ? StringUtil::GetString("common_desc_max_level")
                     : StringUtil::GetString("common_desc_level", owned));
  equipIcon->SetActive(EquipmentModel::IsEquippedEquipment(treasure));
  lockIcon->Owner().SetActive(false);
  empty->Owner().SetActive(false);
  return SetNew(false).SetSelect(false);
}

TreasureIcon& TreasureIcon::ShowCategory(int group, bool isLocked) {
  ShowFrame(group, isLocked);
  lockIcon->SetSprite(lockSprs.at(group - 1));
  empty->SetSprite(emptySprs.at(group - 1));
  lockIcon->Owner().SetActive(isLocked);
  empty->Owner().SetActive(!isLocked);
  icon->Owner().SetActive(false);
  level->SetText("");
  equipIcon->SetActive(false);
  return SetNew(false).SetSelect(false);
}

void TreasureIcon::ShowFrame(int group, bool isGrey) {
  slot->SetSprite(slotSprs.at(group - 1));
  slot->isGrey = isGrey;
}

TreasureIcon& TreasureIcon::SetNew(bool isOn) {
  newIcon->SetActive(isOn);
  return *this;
}

TreasureIcon& TreasureIcon::SetSelect(bool isOn) {
  select->SetActive(isOn);
  return *this;
}

void TreasureIcon::Play() { anim->SetTrigger("show"); }
