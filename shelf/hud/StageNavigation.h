#pragma once

#include <vector>

#include "ui/kit/panels/BaseNavigationPanel.h"

// Passes calls on to several panels of a scene.
class StageNavigation : public Component {
 public:
  std::vector<Ref<BaseNavigationPanel>> panels;
  FIELDS(panels)

  StageNavigation& Set();
  StageNavigation& Refresh();
  StageNavigation& Refresh(int num);
  StageNavigation& RefreshAlarm();
};
