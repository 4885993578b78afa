#pragma once

#include "engine/core/Component.h"

class MainCameraBehaviour;

// Keeps its object where it stands on the screen while the view grows and shrinks: as far up as the
// view's edge moves.
class CameraOrthographicFollower : public Component {
 public:
  // The main camera's when not given.
  Ref<MainCameraBehaviour> mainCameraBehaviour;
  FIELDS(mainCameraBehaviour)

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Follow(float size);
};
