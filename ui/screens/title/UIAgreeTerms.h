#pragma once

#include "engine/core/Component.h"
#include "engine/input/PointerListener.h"

class Button;
class GameSetting;
class Text;

// What a newcomer ticks before he plays. Its sentence links to the terms, "0", and to what becomes
// of his data, "1"; a tap anywhere else on it ticks it.
class UIAgreeTerms : public Component, public PointerListener {
 public:
  Ref<SceneObject> goCheck;
  // On the same object.
  Ref<Button> btnAgree;
  Ref<Text> textLabel;
  Ref<GameSetting> gameSetting;
  FIELDS(goCheck, btnAgree, textLabel, gameSetting)

  bool isChecked() const;
  void OnClick();
  void OpenLink(bool isService);
  void OnPointerClick(const PointerEvent& event);

  void OnClick(const PointerEvent& event) override { OnPointerClick(event); }
};
