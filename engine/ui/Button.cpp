#include "engine/ui/Button.h"

#include <cmath>
#include <numbers>

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"
#include "engine/ui/ButtonText.h"

COMPONENT(Button)

namespace {

// What is on a button that takes no clicks, on its grey sprite and without one.
constexpr Color pale{0.8f, 0.82f, 0.87f, 1};
constexpr Color dark{0.55f, 0.57f, 0.62f, 1};
constexpr float yieldedScale = 0.93f;

// How far it swings beyond its own size when the finger lifts, and for how many seconds.
constexpr float swung = 0.12f;
constexpr double springingBack = 0.18;

}  // namespace

void (*Button::playSound)(const std::string&) = [](const std::string&) {};

void Button::OnCreate() {
  if (!sprite) SetSprite(greySprite);
  if (!key.empty())
    SetKey(key);
  else if (!text.empty())
    SetText(text);
}

Ref<Text> Button::Label() const { return Owner().FindBelow<Text>(); }

Text& Button::MakeLabel() {
  if (const Ref<Text> label = Label()) return *label;
  auto& label = SceneObject::Create("label", &Owner()).Add<ButtonText>();
  label.SetStyle(textStyle.name);
  return label;
}

void Button::SetText(const std::string& value) { MakeLabel().SetText(value); }
void Button::SetKey(const std::string& value) { MakeLabel().SetKey(value); }

void Button::Draw(Painter& painter) {
  isDrawnGrey = !interactable;
  if (!isDrawnGrey) return Image::Draw(painter);
  if (greySprite) painter.DrawSprite(*greySprite, Box::Of(Owner()).Area(), color);
  painter.PushTint(greySprite ? pale : dark);
  if (!greySprite) Image::Draw(painter);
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
  if (!interactable) return;
  if (!onClick.IsEmpty()) playSound(sound);
  onClick();
}

void Button::OnDisable() {
  if (!isPressed && !springing.IsRunning()) return;
  isPressed = false;
  springing.Kill();
  ScaleBy(1);
}

void Button::Yield() {
  if (!yields) return;
  // Pressed again while it springs back, it is not as large as it is by itself.
  if (!springing.IsRunning()) ownScale = Owner().LocalScale();
  springing.Kill();
  ScaleBy(yieldedScale);
}

void Button::Recover() {
  isPressed = false;
  if (!yields) return;
  // At once, for the finger may lift where the small button no longer reaches.
  ScaleBy(1);
  springing = Tween::Value(0, 1, springingBack,
                           {this,
                            [](Button& self, double share) {
                              const double swing = std::sin(std::numbers::pi * share) * (1 - share);
                              self.ScaleBy(1 + swung * static_cast<float>(swing));
                            }})
                  .RealTime();
}

void Button::ScaleBy(float factor) {
  Owner().SetLocalScale({ownScale.x * factor, ownScale.y * factor, ownScale.z});
}
