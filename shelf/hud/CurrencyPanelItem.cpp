/*
 * Hands each value straight to the part of the row that shows it and returns the row, so that
 * calls can be chained. The row itself keeps only the listener for its selection.
 */
#include "shelf/hud/CurrencyPanelItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/BigInteger.h"
#include "engine/text/Text.h"
#include "ui/kit/items/Icon.h"

COMPONENT(CurrencyPanelItem)

CurrencyPanelItem& CurrencyPanelItem::Select() {
  // Runs the listener that SetSelect stored last.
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
  // This is the number's own text, without the NumberDisplay formatting that
  // AttackPowerMessageItem uses.
  amount->SetText(number.ToString());
  return *this;
}
CurrencyPanelItem& CurrencyPanelItem::SetSelect(Callback<void()> value) {
  // There is one listener at a time; a new one takes the place of the old.
  onSelect = std::move(value);
  return *this;
}
