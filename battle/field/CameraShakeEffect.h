#pragma once

#include "engine/core/Component.h"

class CameraShakeSO;

// An effect that is felt whenever it is shown.
class CameraShakeEffect : public Component {
 public:
  Ref<CameraShakeSO> shakeSO;
  FIELDS(shakeSO)

 protected:
  void OnEnable() override;
};
