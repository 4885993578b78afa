#pragma once

#include <vector>

#include "ui/framework/hud/BaseCurrencyPanelItem.h"
#include "ui/framework/hud/BaseNavigationPanel.h"

class Icon;
class Text;
namespace Tandrel {
class UICurrency;
}

// The counters of the player's currencies. They give way to those of an open popup; a tap on one
// leads to where there is more of it.
class CurrencyPanel : public BaseNavigationPanel {
 public:
  std::vector<Ref<Tandrel::UICurrency>> items;
  FIELDS(items)

  CurrencyPanel& _Set() override;
  CurrencyPanel& _Refresh() override { return Show(true); }
  CurrencyPanel& _Hide() override { return Show(false); }
  CurrencyPanel& _SetEvent(NavigationCallback value) override;

 private:
  CurrencyPanel& Show(bool isOn);

  NavigationCallback onEvent;
};

// Opens the list of all that the player owns.
class CurrencyInfoPanel : public BaseNavigationPanel {
 public:
  METHODS(OnClick)

  CurrencyInfoPanel& _Set() override { return _SetEvent(nullptr); }
  CurrencyInfoPanel& _SetEvent(NavigationCallback value) override;

 private:
  void OnClick() { onEvent(nullptr, NavigationEventType::CurrencyInfoPopupOpen); }

  NavigationCallback onEvent;
};

// One currency in a row, with its marks.
class CurrencyPanelItem : public BaseCurrencyPanelItem {
 public:
  Ref<SceneObject> block;
  Ref<SceneObject> alarm;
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
  Callback<void()> onSelect;
};
