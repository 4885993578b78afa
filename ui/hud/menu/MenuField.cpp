#include "ui/hud/menu/MenuField.h"

#include "engine/content/ContentType.h"
#include "engine/field/Camera.h"
#include "engine/motion/Ease.h"

COMPONENT(MenuField)

void MenuField::SetUp(bool isUp) {
  glide.Kill();
  glide = Tween::Value(shown, isUp ? lift : 0, seconds, {this, &MenuField::Show});
  glide.Ease(Ease::OutQuart).RealTime();
}

void MenuField::Show(double height) {
  shown = static_cast<float>(height);
  if (const auto camera = Camera::Main()) camera->viewport.y = shown;
}
