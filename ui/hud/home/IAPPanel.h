#pragma once

#include "ui/kit/panels/PanelOf.h"

// Leads to a plain list of all that is sold for money, where whoever checks this version for a
// platform's store looks for it.
class IAPPanel : public PanelOf<IAPPanel> {
 public:
  FIELDS()
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  bool ShowsItself() const override { return true; }

 private:
  void OnClick() { Raise(NavigationEventType::IAPPoup); }
};
