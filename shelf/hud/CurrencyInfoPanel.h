#pragma once

#include "ui/kit/panels/BaseNavigationPanel.h"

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
