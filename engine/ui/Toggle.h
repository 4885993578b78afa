#pragma once

#include "engine/ui/Button.h"

class ToggleGroup;

// A switch. In a ToggleGroup, one goes off when another goes on.
//
//   <Toggle sprite="toggle_off" onSprite="toggle_on" isOn="true" onChange="OnChangeSound"/>
class Toggle : public Button {
 public:
  bool isOn = false;
  // Takes the place of the sprite while it is on.
  SpritePtr onSprite = nullptr;
  // Shown only while it is on, or off.
  Maybe<SceneObject> whenOn;
  Maybe<SceneObject> whenOff;
  // Told at once, whether the player or the code switches it.
  Event<bool> onChange;
  FIELDS_OF(Button, isOn, onSprite, whenOn, whenOff, onChange)

  void SetOn(bool value);
  // Without telling anybody.
  void Show(bool value);

  void OnClick(const PointerEvent& event) override;

 protected:
  void OnCreate() override;

 private:
  SpritePtr offSprite = nullptr;
};
