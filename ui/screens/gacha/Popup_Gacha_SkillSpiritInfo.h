#pragma once

#include "ui/kit/popup/BasePopup.h"

class SkillCard;

// Tells what a skill of the hero or a stone of his pet does, and no more.
class Popup_Gacha_SkillSpiritInfo : public PopupOf<Popup_Gacha_SkillSpiritInfo> {
 public:
  Ref<SkillCard> card;
  FIELDS_OF(BasePopup, card)

  Popup_Gacha_SkillSpiritInfo& Set(const std::string& item);
  BasePopup& _Set(const std::string& item) override { return Set(item); }
};

// The same for skills alone.
class Popup_GachaSkillInfo : public Popup_Gacha_SkillSpiritInfo {
 public:
  FIELDS_OF(Popup_Gacha_SkillSpiritInfo)
};
