#include "ui/hud/menu/MenuField.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/field/Camera.h"
#include "engine/motion/Ease.h"
#include "engine/ui/Box.h"
#include "game/scenes/SceneLoader.h"

COMPONENT(MenuField)

namespace {

constexpr double glideTime = 0.25;

}  // namespace

double MenuField::Height(bool isUp) const {
  if (SceneLoader::IsBattle()) return (rest + (isUp ? lift : 0)) / ScreenHeight();
  return isUp ? townLift / ScreenHeight() + townShare : 0;
}

float MenuField::ScreenHeight() const { return Owner().Find<Box>()->Area().height; }

void MenuField::OnUpdate() {
  if (const float height = ScreenHeight(); height != shownOn) Show(shown * shownOn / height);
}

void MenuField::SetUp(bool isUp) {
  glide.Kill();
  glide = Tween::Value(shown, Height(isUp), glideTime, {this, &MenuField::Show});
  glide.Ease(Ease::OutQuart).RealTime();
}

void MenuField::Show(double height) {
  shown = height;
  shownOn = ScreenHeight();
  if (const auto camera = Camera::Main()) camera->viewport.y = static_cast<float>(height);
}
