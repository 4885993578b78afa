#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/input/Input.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Image.h"

class Text;

// One line that the player types: a name, a code. A tap begins it, the Enter key submits it, a tap
// elsewhere or the back key ends it. The Tab key goes on to the next field.
//
//   <InputField sprite="input_field" hintKey="nickname_hint" limit="12" onSubmit="OnName"/>
class InputField : public Image, public PointerListener, public TextListener {
 public:
  std::string text;
  // Stands there while the field is empty.
  std::string hint;
  std::string hintKey;
  // The most characters it takes; 0 for any number.
  int limit = 0;
  // A password: dots stand for its letters, and it may hold any.
  bool isHidden = false;
  float textSize = 36;
  Color textColor = Color::Hex(0x2b2d42);
  Event<const std::string&> onChange;
  Event<const std::string&> onSubmit;
  FIELDS_OF(Image, text, hint, hintKey, limit, isHidden, textSize, textColor, onChange, onSubmit)

  const std::string& GetText() const { return text; }
  void SetText(const std::string& value);
  // As a tap does.
  void BeginTyping();
  bool IsTyping() const { return isTyping; }

  void OnClick(const PointerEvent&) override { BeginTyping(); }
  void OnText(const std::string& more) override;
  void OnComposing(const std::string& part) override;
  void OnKey(Key pressed) override;
  void OnTextEnd() override;
  Rect TypingArea() override;
  void DrawOver(Painter& painter) override;

 protected:
  void OnCreate() override;
  void OnDisable() override;

 private:
  Text& MakeText(const char* name);
  void Show();
  void Paste();
  // So many fields on, among those that he could tap.
  void PassOn(int steps);

  Ref<Text> typed;
  Ref<Text> placeholder;
  // Shown behind the text, and part of it once typing ends.
  std::string composed;
  bool isTyping = false;
};
