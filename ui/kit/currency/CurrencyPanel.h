#pragma once

#include <vector>

#include "ui/kit/panels/BaseNavigationPanel.h"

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
