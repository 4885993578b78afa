#include "shelf/items/Popup_OptionInfo.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/GradeModel.h"
#include "game/text/StringUtil.h"

COMPONENT(Popup_OptionInfo)
COMPONENT(UI_OptionInfoItem)
COMPONENT(PopupEquipmentOption)

BasePopup& Popup_OptionInfo::_Show() {
  const auto count = static_cast<int>(items.size());
  for (int i = 0; i < count; ++i) items[i]->Set(count - i);
  return BasePopup::_Show();
}

void UI_OptionInfoItem::Set(int number) {
  grade->SetText(GradeModel::GetOptionName(number));
  grade->color = GradeModel::GetNameColor(number);
  optionName->SetText(
      Tandrel::StringUtil::GetString("gear_option_grade_" + std::to_string(number)));
}

void PopupEquipmentOption::OnClick() { PopupConnector::Show<Popup_OptionInfo>(); }

void PopupEquipmentOption::OnClickClose() { Owner().SetActive(false); }
