#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/motion/Tween.h"

class Text;

// Words that go after a while, on the text beside it.
class UI_BossText : public Component {
 public:
  void SetText(const std::string& text, Color color, float seconds);

 protected:
  void OnCreate() override;

 private:
  Ref<Text> textBoss;
  Tween clearing;
};
