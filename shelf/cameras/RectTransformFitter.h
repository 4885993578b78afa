#pragma once

#include "engine/ui/Box.h"

namespace Orvik {

// Makes a picture cover all of its parent without distorting it, whenever it is switched on.
class RectTransformFitter : public Component {
 public:
  // Its own box when not set.
  Maybe<Box> rectTransform;
  FIELDS(rectTransform)

 protected:
  void OnEnable() override;
};

}  // namespace Orvik
