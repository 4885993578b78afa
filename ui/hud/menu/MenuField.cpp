#include "ui/hud/menu/MenuField.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/field/Camera.h"
#include "engine/motion/Ease.h"
#include "engine/ui/Box.h"
#include "engine/ui/Canvas.h"
#include "game/scenes/SceneLoader.h"

COMPONENT(MenuField)

namespace {

constexpr double glideTime = 0.25;

}  // namespace

double MenuField::Height(bool isUp) const {
  const float height = ScreenHeight();
  const float inTown = townLift + townRise * (height - Canvas::leastSize.y);
  return (SceneLoader::IsBattle() ? rest + (isUp ? lift : 0) : isUp ? inTown : 0) / height;
}

float MenuField::ScreenHeight() const { return Owner().Find<Box>()->Area().height; }

void MenuField::OnUpdate() {
  if (ScreenHeight() == shownOn) return;
  glide.Kill();
  Show(Height(isUp));
}

void MenuField::SetUp(bool value) {
  isUp = value;
  glide.Kill();
  glide = Tween::Value(shown, Height(isUp), glideTime, {this, &MenuField::Show});
  glide.Ease(Ease::OutQuart).RealTime();
}

void MenuField::Show(double height) {
  shown = height;
  shownOn = ScreenHeight();
  if (const auto camera = Camera::Main()) camera->viewport.y = static_cast<float>(height);
}
