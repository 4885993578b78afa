#pragma once

#include "tables/common/GateName.h"
#include "ui/kit/panels/PanelOf.h"

// Leads to the trainings of the town once they are open, and tells until then what they wait for.
// It goes when all is learned.
class TrainingPanel : public PanelOf<TrainingPanel> {
 public:
  GateName limitType;
  Maybe<SceneObject> onObj;
  Maybe<SceneObject> lockObj;
  FIELDS(limitType, onObj, lockObj)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 private:
  void OnClick();
};
