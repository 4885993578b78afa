#include "ui/framework/hud/CurrencyPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/BigInteger.h"
#include "engine/text/Text.h"
#include "ui/framework/currency/UICurrency.h"
#include "ui/framework/items/Icon.h"

COMPONENT(CurrencyPanel)
COMPONENT(CurrencyInfoPanel)
COMPONENT(CurrencyPanelItem)

// --- The counters ---

CurrencyPanel& CurrencyPanel::_Set() {
  onEvent = nullptr;
  for (const auto& counter : items)
    counter->SetEvent({this, [type = counter->type](CurrencyPanel& panel) {
                         const auto data = std::make_shared<NavigationEventData>();
                         data->value = EnumName(type);
                         panel.onEvent(data, NavigationEventType::GoStore);
                       }});
  return Show(true);
}

CurrencyPanel& CurrencyPanel::Show(bool isOn) {
  for (const auto& counter : items) counter->Owner().SetActive(isOn);
  return *this;
}

CurrencyPanel& CurrencyPanel::_SetEvent(NavigationCallback value) {
  onEvent = std::move(value);
  return *this;
}

// --- The list ---

CurrencyInfoPanel& CurrencyInfoPanel::_SetEvent(NavigationCallback value) {
  onEvent = std::move(value);
  return *this;
}

// --- One in a row ---

CurrencyPanelItem& CurrencyPanelItem::Select() {
  onSelect();
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetBlock(bool isOn) {
  block->SetActive(isOn);
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetAlarm(bool isOn) {
  alarm->SetActive(isOn);
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetButton(bool isOn) {
  button->SetActive(isOn);
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetIcon(const std::string& identifier) {
  icon->Set().SetIcon(identifier);
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetCurrency(const BigInteger& number) {
  amount->SetText(number.ToString());
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetSelect(Callback<void()> value) {
  onSelect = std::move(value);
  return *this;
}
