#pragma once

#include "engine/core/Component.h"

// Something of the screen that covers a piece of the field for good, as the boards above a fight
// do. What is to be seen there keeps clear of it.
class FieldCover : public Component {
 public:
  // How high the field is open everywhere between those two x, in world units.
  static float CeilingOver(float left, float right);

 protected:
  void OnEnable() override;
  void OnDisable() override;
};
