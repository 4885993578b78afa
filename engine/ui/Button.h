#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/input/PointerListener.h"
#include "engine/motion/Tween.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"

// Something to tap: a picture with a label, or an invisible piece of the screen without them. What
// stands on it is part of it.
//
//   <Button sprite="button_green" key="common_btn_ok" onClick="OnClickOk"/>
class Button : public Image, public PointerListener {
 public:
  // The words on it, as they are or by their key; its Text is made for them.
  std::string text;
  std::string key;
  StyleName textStyle{"button"};
  // Whether it takes clicks. While it does not, it is darker, or shows its grey sprite if it has
  // one. The code calls SetInteractable.
  bool interactable = true;
  SpritePtr greySprite = nullptr;
  // Shrinks a little under the finger, and springs back.
  bool yields = true;
  // What a tap on it is heard as, if anybody listens to its clicks; the usual sound when empty.
  std::string sound;
  Event<> onClick;
  Event<> onPress;
  Event<> onRelease;
  FIELDS_OF(Image, text, key, textStyle, interactable, greySprite, yields, sound, onClick, onPress,
            onRelease)

  void SetText(const std::string& value);
  void SetKey(const std::string& value);
  void SetInteractable(bool value) { interactable = value; }
  // The first text on it; empty when there is none.
  Ref<Text> Label() const;

  void Draw(Painter& painter) override;
  void DrawOver(Painter& painter) override;

  void OnPress(const PointerEvent& event) override;
  void OnRelease(const PointerEvent& event) override;
  void OnClick(const PointerEvent& event) override;

  // The game plays the sounds.
  static void (*playSound)(const std::string& sound);

 protected:
  void OnCreate() override;
  void OnDisable() override;

 private:
  Text& MakeLabel();
  void Yield();
  void Recover();
  void ScaleBy(float factor);

  bool isPressed = false;
  bool isDrawnGrey = false;
  // Its own scale, until it has sprung back.
  Vec3 ownScale;
  Tween springing;
};
