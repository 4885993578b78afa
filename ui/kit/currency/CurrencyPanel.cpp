#include "ui/kit/currency/CurrencyPanel.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "ui/kit/currency/UICurrency.h"

COMPONENT(CurrencyPanel)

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
