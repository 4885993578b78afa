#pragma once

#include "ui/kit/panels/PanelOf.h"

// Leads to all there is to do in the town. Its dot calls when something can be built or learned. It
// goes when all is built and learned.
class TownManagePanel : public PanelOf<TownManagePanel> {
 public:
  Ref<SceneObject> alarm;
  FIELDS(alarm)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  BaseNavigationPanel& _RefreshAlarm() override { return _Refresh(); }

 protected:
  void OnUpdate() override;

 private:
  void OnClick() { Raise(NavigationEventType::TownManage); }

  double nextLook = 0;
};
