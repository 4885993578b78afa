#include "ui/screens/treasures/TreasureIcon.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/text/StringUtil.h"
#include "framework/ui/SpriteResourceModel.h"
#include "game/items/InventoryModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/treasures/DB_Treasure.h"

COMPONENT(TreasureIcon)

using Tandrel::StringUtil;

TreasureIcon& TreasureIcon::Show(const std::string& treasure) {
  const int64_t owned = InventoryModel::GetMyItemLevel(treasure);
  ShowPicture(treasure, owned < 1);
  icon->Owner().SetAlpha(1);
  level->SetText(owned < 1 ? ""
                 : TreasureModel::IsMaxLevel(treasure)
                     ? StringUtil::GetString("common_desc_max_level")
                     : StringUtil::GetString("common_desc_level", owned));
  equipIcon->SetActive(EquipmentModel::IsEquippedEquipment(treasure));
  lockIcon->SetActive(false);
  empty->SetActive(false);
  return SetNew(false).SetSelect(false);
}

TreasureIcon& TreasureIcon::ShowCategory(int group, bool isLocked) {
  // Its first treasure stands for all.
  ShowPicture(TreasureModel::GetList(group).at(0)->name(), true);
  icon->Owner().SetAlpha(0.35f);
  level->SetText("");
  equipIcon->SetActive(false);
  lockIcon->SetActive(isLocked);
  empty->SetActive(!isLocked);
  return SetNew(false).SetSelect(false);
}

void TreasureIcon::ShowPicture(const std::string& treasure, bool isGrey) {
  icon->SetSprite(SpriteResourceModel::GetSprite(TreasureModel::GetIcon(treasure)));
  slot->SetSprite(slotSprs.at(TreasureModel::Get(treasure)->grade() - 1));
  icon->isGrey = slot->isGrey = isGrey;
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
