#pragma once

#include <string_view>

#include "engine/core/Component.h"

class Text;

// Where the ads of the day will be counted; it shows nothing yet.
class UI_AdCount : public Component {
 public:
  // The one beside it when not set.
  Maybe<Text> text;
  FIELDS(text)

  void Show();
  void UpdateString(int, int, std::string_view) {}
  void Hide() {}

 protected:
  void OnEnable() override { Show(); }
};
