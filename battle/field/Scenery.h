#pragma once

#include <string>

#include "engine/core/Component.h"

// A place drawn in one picture, whose parts pass at their own pace: the sky, what is far, between
// and near, and the ground. For a background.
class Scenery : public Component {
 public:
  std::string picture;
  FIELDS(picture)

 protected:
  void OnCreate() override;
};
