#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/motion/Tween.h"

class Animator;
class Text;

// One message of the ToastMessage: it comes, fades and goes.
class ToastMessageItem : public Component {
 public:
  Ref<Text> textToast;
  Ref<Animator> anim;
  FIELDS(textToast, anim)

  // Gone from the screen, and nobody is told.
  ToastMessageItem& Set();
  ToastMessageItem& ShowToast(const std::string& text, float duration);
  // So many seconds from now on.
  void Stand(float duration);
  const std::string& Message() const { return message; }
  ToastMessageItem& SetComplete(Callback<void()> value);
  // Its place in the stack, from the foot.
  void SetPos(int num);
  void Stop();

 protected:
  void OnDisable() override { Stop(); }

 private:
  void End();

  std::string message;
  Tween fading;
  Tween ending;
  Callback<void()> onComplete;
};
