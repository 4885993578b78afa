/*
 * Declares a counter whose parts are handed to it as fields. It leaves Set and Refresh as the
 * base's empty versions, so calling them changes nothing: the row shows only what its setters are
 * given.
 */
#pragma once

#include <string>

#include "shelf/hud/BaseCurrencyPanelItem.h"

class Icon;
class Text;

// One currency in a row, with its marks.
class CurrencyPanelItem : public BaseCurrencyPanelItem {
 public:
  Ref<SceneObject> block;
  Ref<SceneObject> alarm;
  // Only shown or hidden here; this class does not tie its taps to Select.
  Ref<SceneObject> button;
  Ref<Icon> icon;
  Ref<Text> amount;
  FIELDS(block, alarm, button, icon, amount)

  CurrencyPanelItem& Select() override;
  CurrencyPanelItem& SetBlock(bool isOn) override;
  CurrencyPanelItem& SetAlarm(bool isOn) override;
  CurrencyPanelItem& SetButton(bool isOn) override;
  CurrencyPanelItem& SetIcon(const std::string& identifier) override;
  CurrencyPanelItem& SetCurrency(const BigInteger& number) override;
  CurrencyPanelItem& SetSelect(Callback<void()> value) override;

 private:
  // Called by Select, so it has to be set before the row can be selected.
  Callback<void()> onSelect;
};
