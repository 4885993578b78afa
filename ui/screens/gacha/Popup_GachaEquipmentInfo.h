#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;
class UIGradeTag;
namespace Tandrel {
class ItemBox;
}

// What a piece of equipment is worth to the player, at the level at which he has it.
class Popup_GachaEquipmentInfo : public PopupOf<Popup_GachaEquipmentInfo> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<UIGradeTag> grade;
  Ref<Text> ownEffect;
  Ref<Text> equipEffect;
  // Beside what he wears.
  Ref<Text> gapValue;
  FIELDS_OF(BasePopup, box, grade, ownEffect, equipEffect, gapValue)

  Popup_GachaEquipmentInfo& Set(const std::string& item);
  BasePopup& _Set(const std::string& item) override { return Set(item); }
};
