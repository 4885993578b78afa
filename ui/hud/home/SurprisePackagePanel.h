#pragma once

#include "ui/kit/panels/PanelOf.h"

class Text;

// Leads to the offers that run, and counts down to the end of the next one. Without any it is gone.
class SurprisePackagePanel : public PanelOf<SurprisePackagePanel> {
 public:
  // All that shows.
  Ref<SceneObject> look;
  Ref<Text> remainTime;
  FIELDS(look, remainTime)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnClick() { Raise(NavigationEventType::SurprisePackagePopupOpen); }
};
