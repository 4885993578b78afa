/*
 * Holds one line of typed text and shows it through two child texts, the hint and the typed one.
 * BeginTyping makes the field the listener of Input, whose calls then bring letters and keys.
 * Settled letters are in text, those still being composed in composed; Show displays both
 * together. Typing, pasting and deleting go through SetText, which filters the text, drops
 * composed and reports a change.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/draw/Painter.h"
#include "engine/input/HitTest.h"
#include "engine/system/Device.h"
#include "engine/text/Text.h"
#include "engine/text/Utf8.h"

COMPONENT(InputField)

namespace {

// What its text keeps clear at the left and at the right.
constexpr float clearance = 28;

// As much of what was typed as the field takes. Names are shown among marked texts later, so that
// nobody may type a tag; and it is one line.
std::string Accepted(std::string_view typed, int limit, bool isHidden) {
  // The limit counts letters, not bytes, and letters that are left out do not use it up: with a
  // limit of 3, "a<bcd" becomes "abc".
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
  // Filtered here rather than by SetText, so that the text a field starts with does not raise
  // onChange.
  text = Accepted(text, limit, isHidden);
  Show();
}

void InputField::Show() {
  // Composed letters are held to the same limit, so the player never sees more than the field will
  // keep.
  const std::string shown = Accepted(text + composed, limit, isHidden);
  typed->SetText(isHidden ? Dots(shown) : shown);
  placeholder->Owner().SetActive(shown.empty());
}

void InputField::SetText(const std::string& value) {
  // Compares what was accepted, not what was offered: a letter typed into a full field changes
  // nothing and raises no onChange.
  const std::string before = std::exchange(text, Accepted(value, limit, isHidden));
  composed.clear();
  Show();
  if (text != before) onChange(text);
}

void InputField::BeginTyping() {
  isTyping = true;
  Input::SetTextListener(this);
}

void InputField::OnText(const std::string& more) { SetText(text + more); }

void InputField::OnComposing(const std::string& part) {
  composed = part;
  Show();
}

// Web pages and mails copy more than the code that was meant.
void InputField::Paste() {
  std::string copied = Device::Clipboard();
  // If there are only line breaks, nothing is found and erase takes away everything; without a
  // break at the end, substr takes all that is left.
  copied.erase(0, copied.find_first_not_of("\r\n"));
  SetText(text + copied.substr(0, copied.find_first_of("\r\n")));
}

void InputField::PassOn(int steps) {
  const HitTest screen;
  std::vector<Ref<InputField>> fields = Scenes::FindAllActive<InputField>();
  // Drops fields that something else covers at their centre. This one always stays, since the
  // search below needs its place in the list.
  std::erase_if(fields, [&](const Ref<InputField>& field) {
    return field.Get() != this && screen.TakerAt(field->TypingArea().Center()) != &field->Owner();
  });
  const auto count = static_cast<int>(fields.size());
  const auto own = static_cast<int>(std::ranges::find(fields, Ref(this)) - fields.begin());
  // Adding count keeps the step backwards from going negative: from the first of three fields, (0
  // - 1 + 3) % 3 = 2, the last one.
  fields.at((own + steps + count) % count)->BeginTyping();
}

void InputField::OnKey(Key pressed) {
  // The input method has it: Enter takes one of the words that it offers.
  if (!composed.empty()) return;
  if (pressed == Key::Backspace && !text.empty()) {
    std::string shorter = text;
    DropLastLetter(shorter);
    SetText(shorter);
  } else if (pressed == Key::Enter) {
    // Stops listening before onSubmit, so that a handler that begins typing in another field is
    // not undone.
    Input::SetTextListener(nullptr);
    onSubmit(text);
  } else if (pressed == Key::Back) {
    Input::SetTextListener(nullptr);
  } else if (pressed == Key::Paste) {
    Paste();
  } else if (pressed == Key::Tab || pressed == Key::BackTab) {
    PassOn(pressed == Key::Tab ? 1 : -1);
  }
}

void InputField::OnTextEnd() {
  isTyping = false;
  // Letters still being composed are kept when typing ends, not lost.
  if (!composed.empty()) SetText(text + composed);
}

Rect InputField::TypingArea() { return Box::Of(Owner()).ScreenArea(); }

void InputField::OnDisable() {
  // Only while typing, or a field that goes away would take the listener from another one.
  if (isTyping) Input::SetTextListener(nullptr);
}

void InputField::DrawOver(Painter& painter) {
  // A caret that blinks twice a second.
  if (!isTyping || std::fmod(Time::Real(), 0.5) > 0.3) return;
  const Rect area = Box::Of(Owner()).Area();
  // Measures what is displayed, so the caret follows the dots of a password. The bound holds it
  // near the right edge when the text is shrunk: in a field 400 wide it stands at 374 at most.
  const float end = std::min(typed->WantedSize(0).x, area.width - 2 * clearance);
  painter.DrawRect(
      {area.x + clearance + 2 + end, area.Center().y - textSize * 0.55f, 4, textSize * 1.1f},
      textColor);
}
