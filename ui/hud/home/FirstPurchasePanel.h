#pragma once

#include "ui/kit/panels/PanelOf.h"

// The gifts for the first purchase, in the unfolded side menu until the last of them is fetched.
class FirstPurchasePanel : public PanelOf<FirstPurchasePanel> {
 public:
  Maybe<SceneObject> alarm;
  FIELDS(alarm)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  bool ShowsItself() const override { return true; }

 private:
  void OnClick() { Raise(NavigationEventType::FirstPurchase); }
};
