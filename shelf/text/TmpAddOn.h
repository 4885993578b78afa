#pragma once

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"

// Gives the text beside it an outline and a shadow while it is switched on.
class TmpAddOn : public Component {
 public:
  bool hasOutline = false;
  Color outlineColor;
  float outlineSize = 0;
  bool hasUnderlay = false;
  Color underlayColor;
  float underlayOffsetX = 0;
  float underlayOffsetY = 0;
  FIELDS(hasOutline, outlineColor, outlineSize, hasUnderlay, underlayColor, underlayOffsetX,
         underlayOffsetY)

 protected:
  void OnEnable() override;
};
