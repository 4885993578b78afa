#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/core/Math.h"

// The name of a drawing that has all parts of a place.
struct PlacePicture {
  std::string name;
};
bool FromText(std::string_view text, PlacePicture& picture);

// A place drawn in one picture, whose parts pass at their own pace: the sky, which has one sun at
// most, what is far, between and near, and the ground. For a background.
class Scenery : public Component {
 public:
  PlacePicture picture;
  // The light in which it lies: white is that of the picture.
  Color light;
  FIELDS(picture, light)

  // Shows another picture's part of that name in place of its own.
  void Borrow(std::string_view part, const std::string& from);
  void SetLight(const Color& value);
  // Whether a drawing has such a part, which can go on without an end. The log tells what it lacks.
  static bool HasPart(const std::string& drawing, std::string_view part);

 protected:
  void OnCreate() override;
};
