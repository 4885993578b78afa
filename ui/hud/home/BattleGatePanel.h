#pragma once

#include <vector>

#include "tables/common/GateName.h"
#include "ui/kit/panels/PanelOf.h"

class LimitationInfo;
class Text;

// Leads from the hub to the battles, once there is one to fight.
class BattleGatePanel : public PanelOf<BattleGatePanel> {
 public:
  // What the gate waits for.
  GateName limitType;
  // Its open face and its locked one, each with the next stage.
  std::vector<Ref<SceneObject>> buttons;
  std::vector<Ref<Text>> stages;
  FIELDS(limitType, buttons, stages)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 protected:
  void OnStart() override;

 private:
  void Subscribe(LimitationInfo&) { ShowFace(); }
  void ShowFace();
  void OnClick();
};
