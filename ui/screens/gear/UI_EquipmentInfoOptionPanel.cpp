#include "ui/screens/gear/UI_EquipmentInfoOptionPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/screens/gear/UI_EquipOptionItem.h"

COMPONENT(UI_EquipmentInfoOptionPanel)

BasePopupPanel& UI_EquipmentInfoOptionPanel::_Set(const std::string& item) {
  identifier = item;
  for (int order = 0; order < static_cast<int>(items.size()); ++order)
    items[order]->Set(item, order).SetEvent({this, [order](UI_EquipmentInfoOptionPanel& self) {
                                               self.OnClickOption(order);
                                             }});
  _Refresh();
  return BasePopupPanel::_Set(item);
}

BasePopupPanel& UI_EquipmentInfoOptionPanel::_Refresh() {
  for (const auto& item : items) item->Refresh();
  const bool isOn = EquipmentModel::IsOpitonBonusOn(identifier);
  additionalInfo->SetStyle(isOn ? "good" : "caption");
  additionalInfo->SetText(Tandrel::StringUtil::GetString(
      "gear_option_bonus", EquipmentModel::GetOptionBonusStatusRankTag(identifier),
      EquipmentModel::GetOptionBonusStatusName(identifier),
      EquipmentModel::GetOptionBonusStatusValue(identifier)));
  return *this;
}

BasePopupPanel& UI_EquipmentInfoOptionPanel::_SetEvent(PopupCallback value) {
  onEvent = std::move(value);
  return *this;
}

BasePopupPanel& UI_EquipmentInfoOptionPanel::_Play() {
  _Refresh();
  for (const auto& item : items) item->Play();
  return *this;
}

void UI_EquipmentInfoOptionPanel::OnClickOption(int order) {
  auto data = std::make_shared<PopupEventData>();
  data->identifier = identifier;
  data->num = order;
  onEvent(data, PopupEventType::EquipmentOptionLock);
}
