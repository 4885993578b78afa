#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/core/Math.h"

// A place drawn in one picture, whose parts pass at their own pace: the sky, which has one sun at
// most, what is far, between
// and near, and the ground. For a background.
class Scenery : public Component {
 public:
  std::string picture;
  // The light in which it lies: white is that of the picture.
  Color light;
  FIELDS(picture, light)

  // Shows another picture's part of that name in place of its own.
  void Borrow(std::string_view part, const std::string& from);
  void SetLight(const Color& value);

 protected:
  void OnCreate() override;
};
