#pragma once

#include <string>

#include "engine/core/Component.h"
#include "framework/time/Date.h"
#include "ui/kit/events/PopupEventData.h"

class ButtonSet;
class Image;
class Text;

// One of the buffs that ads bring: what it gives, whether it runs, and for how long.
class UI_BuffADItem : public Component {
 public:
  enum class eState { None = -1, Off = 0, On = 1, AdRemove = 2, End = 3 };

  Ref<SceneObject> onFrame;
  Ref<SceneObject> offFrame;
  // Shines while it runs.
  Ref<SceneObject> line;
  Ref<SceneObject> onButton;
  Ref<ButtonSet> offButton;
  Ref<Text> remainTime;
  Ref<Image> icon;
  Ref<Text> gain;
  Ref<Text> duration;
  FIELDS(onFrame, offFrame, line, onButton, offButton, remainTime, icon, gain, duration)
  METHODS(OnClick)

  PopupCallback onEvent;

  // "AdBuff1".
  UI_BuffADItem& Set(std::string buff);
  UI_BuffADItem& Refresh();
  UI_BuffADItem& SetEvent(PopupCallback value);

  // "Attack +50%".
  static std::string GainOf(const std::string& buff);

 private:
  eState state() const;
  Date targetTime() const;
  void SetTime();
  void OnClick();

  std::string identifer;
};
