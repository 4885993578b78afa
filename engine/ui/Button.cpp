#include "engine/ui/Button.h"

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"
#include "engine/text/Text.h"

COMPONENT(Button)

namespace {

constexpr Color grey{0.55f, 0.57f, 0.62f, 1};
constexpr float yieldedScale = 0.94f;

}  // namespace

void Button::OnCreate() {
  if (!key.empty())
    SetKey(key);
  else if (!text.empty())
    SetText(text);
}

Ref<Text> Button::Label() const { return Owner().FindBelow<Text>(); }

Text& Button::MakeLabel() {
  if (const Ref<Text> label = Label()) return *label;
  SceneObject& object = SceneObject::Create("label", &Owner());
  Box& box = Box::Of(object);
  // A button that has no size of its own is as large as its words.
  box.anchor = {{0, 0}, {1, 1}};
  box.margin = {16, 8, 16, 12};
  Text& label = object.Add<Text>();
  label.size = textSize;
  label.color = textColor;
  label.outlineWidth = 4;
  label.shrink = textSize / 2;
  return label;
}

void Button::SetText(const std::string& value) { MakeLabel().SetText(value); }
void Button::SetKey(const std::string& value) { MakeLabel().SetKey(value); }

void Button::Draw(Painter& painter) {
  isDrawnGrey = !interactable;
  if (isDrawnGrey) painter.PushTint(grey);
  Image::Draw(painter);
}

void Button::DrawOver(Painter& painter) {
  if (isDrawnGrey) painter.PopTint();
}

void Button::OnPress(const PointerEvent&) {
  if (!interactable) return;
  isPressed = true;
  Yield();
  onPress();
}

void Button::OnRelease(const PointerEvent&) {
  if (!isPressed) return;
  Recover();
  onRelease();
}

void Button::OnClick(const PointerEvent&) {
  if (interactable) onClick();
}

void Button::OnDisable() {
  if (isPressed) Recover();
}

void Button::Yield() {
  if (!yields) return;
  ownScale = Owner().LocalScale();
  Owner().SetLocalScale({ownScale.x * yieldedScale, ownScale.y * yieldedScale, ownScale.z});
}

void Button::Recover() {
  isPressed = false;
  if (yields) Owner().SetLocalScale(ownScale);
}
