#include "ui/screens/gacha/Popup_Gacha_SkillSpiritInfo.h"

#include "engine/content/ContentType.h"
#include "game/items/InventoryModel.h"
#include "ui/screens/skills/SkillCard.h"

COMPONENT(Popup_Gacha_SkillSpiritInfo)
COMPONENT(Popup_GachaSkillInfo)

Popup_Gacha_SkillSpiritInfo& Popup_Gacha_SkillSpiritInfo::Set(const std::string& item) {
  frame->SetTitle(InventoryModel::GetLocalText(item));
  card->Show(item);
  return *this;
}
