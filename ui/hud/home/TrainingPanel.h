#pragma once

#include "tables/common/E_Limitation.h"
#include "ui/hud/PanelOf.h"

// Leads to the trainings of the town once they are open, and tells until then what they wait for.
// It goes when all is learned.
class TrainingPanel : public PanelOf<TrainingPanel> {
 public:
  E_Limitation limitType = E_Limitation::NONE;
  Maybe<SceneObject> onObj;
  Maybe<SceneObject> lockObj;
  FIELDS(limitType, onObj, lockObj)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 private:
  void OnClick();
};
