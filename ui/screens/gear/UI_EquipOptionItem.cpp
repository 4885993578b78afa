#include "ui/screens/gear/UI_EquipOptionItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "game/items/GradeModel.h"
#include "game/items/InventoryModel.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"

COMPONENT(UI_EquipOptionItem)

UI_EquipOptionItem& UI_EquipOptionItem::Set(const std::string& item, int order) {
  identifier = item;
  num = order;
  return *this;
}

UI_EquipOptionItem& UI_EquipOptionItem::Refresh() {
  const auto option = EquipmentModel::GetOptionInfo(identifier, num);
  const bool isFilled = option.isOpen && !option.IsEmpty();
  unable->SetActive(!option.isOpen);
  empty->SetActive(option.isOpen && !isFilled);
  on->SetActive(isFilled);
  if (!option.isOpen)
    unableLabel->SetText(Tandrel::StringUtil::GetString(
        "equipment_info_equip_status_option_slot_unlock",
        EquipmentModel::GetOptionOpenLevel(InventoryModel::GetGrade(identifier), num + 1)));
  if (!isFilled) return *this;
  grade->SetText(GradeModel::GetOptionName(option.grade));
  grade->color = GradeModel::GetNameColor(option.grade);
  info->SetText(Format("{0} +{1}", EquipmentModel::GetOptionInfoStatusName(identifier, num),
                       EquipmentModel::GetOptionInfoStatusValue(identifier, num)));
  unlockIcon->SetActive(!option.isLocked);
  lockIcon->SetActive(option.isLocked);
  return *this;
}

UI_EquipOptionItem& UI_EquipOptionItem::SetEvent(Callback<void()> value) {
  onEvent = std::move(value);
  return *this;
}

void UI_EquipOptionItem::Play() {
  const auto option = EquipmentModel::GetOptionInfo(identifier, num);
  if (option.isOpen && !option.isLocked) anim->SetTrigger("change");
}

void UI_EquipOptionItem::OnClick() {
  // There is nothing to keep in the others.
  if (on->IsActive()) onEvent();
}
