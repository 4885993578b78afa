#include "engine/ui/InputField.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/draw/Painter.h"
#include "engine/text/Text.h"
#include "engine/text/Utf8.h"

COMPONENT(InputField)

namespace {

// What its text keeps clear at the left and at the right.
constexpr float clearance = 28;

// As much of what was typed as the field takes. Names are shown among marked texts later, so that
// nobody may type a tag; and it is one line.
std::string Accepted(std::string_view typed, int limit, bool isHidden) {
  std::string accepted;
  for (int count = 0; !typed.empty() && (limit <= 0 || count < limit);) {
    const char32_t letter = TakeLetter(typed);
    if (letter < ' ' || letter == 0x7F) continue;
    if (!isHidden && (letter == '<' || letter == '>')) continue;
    AppendLetter(accepted, letter);
    ++count;
  }
  return accepted;
}

std::string Dots(std::string_view typed) {
  std::string dots;
  for (; !typed.empty(); TakeLetter(typed)) dots += "•";
  return dots;
}

}  // namespace

Text& InputField::MakeText(const char* name) {
  SceneObject& object = SceneObject::Create(name, &Owner());
  Box& box = Box::Of(object);
  box.anchor = {{0, 0}, {1, 1}};
  box.margin = {clearance, 8, clearance, 8};
  Text& made = object.Add<Text>();
  made.size = textSize;
  made.color = textColor;
  made.align = TextAlign::left;
  made.shrink = textSize / 2;
  return made;
}

void InputField::OnCreate() {
  placeholder = &MakeText("hint");
  placeholder->color.a *= 0.5f;
  if (hintKey.empty())
    placeholder->SetText(hint);
  else
    placeholder->SetKey(hintKey);
  typed = &MakeText("typed");
  text = Accepted(text, limit, isHidden);
  Show();
}

void InputField::Show() {
  typed->SetText(isHidden ? Dots(text) : text);
  placeholder->Owner().SetActive(text.empty());
}

void InputField::SetText(const std::string& value) {
  std::string accepted = Accepted(value, limit, isHidden);
  if (accepted == text) return;
  text = std::move(accepted);
  Show();
  onChange(text);
}

void InputField::BeginTyping() {
  isTyping = true;
  Input::SetTextListener(this);
}

void InputField::OnText(const std::string& more) { SetText(text + more); }

void InputField::OnKey(Key pressed) {
  if (pressed == Key::Backspace && !text.empty()) {
    std::string shorter = text;
    DropLastLetter(shorter);
    SetText(shorter);
  } else if (pressed == Key::Enter) {
    Input::SetTextListener(nullptr);
    onSubmit(text);
  } else if (pressed == Key::Back) {
    Input::SetTextListener(nullptr);
  }
}

void InputField::OnTextEnd() { isTyping = false; }

void InputField::OnDisable() {
  if (isTyping) Input::SetTextListener(nullptr);
}

void InputField::DrawOver(Painter& painter) {
  // A caret that blinks twice a second.
  if (!isTyping || std::fmod(Time::Real(), 0.5) > 0.3) return;
  const Rect area = Box::Of(Owner()).Area();
  const float end = std::min(typed->WantedSize(0).x, area.width - 2 * clearance);
  painter.DrawRect(
      {area.x + clearance + 2 + end, area.Center().y - textSize * 0.55f, 4, textSize * 1.1f},
      textColor);
}
