#include "ui/hud/home/LaterButtons.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/save/ToldOnce.h"
#include "ui/kit/buttons/ContentGate.h"

COMPONENT(LaterButtons)

namespace {

constexpr double popTime = 0.4;
constexpr double glowTime = 4;

}  // namespace

void LaterButtons::OnStart() {
  for (SceneObject* panel : group->Children())
    if (!ToldOnce::Has(panel->Name())) strangers.emplace_back(panel);
}

void LaterButtons::OnUpdate() {
  const bool isOpen = ContentGate::IsOpen(limitType);
  if (isOpen != group->IsActiveSelf()) {
    group->SetActive(isOpen);
    if (isOpen) NavigationConnector::Refresh();
  }
  if (strangers.empty() || PopupConnector::IsOpen() || BottomConnector::IsOpen()) return;
  std::erase_if(strangers, [this](const auto& panel) { return Introduce(*panel); });
}

bool LaterButtons::Introduce(SceneObject& panel) {
  // One that has nothing to say yet is there without its button.
  const auto button = panel.FindBelow<Button>();
  if (!button || !button->Owner().IsActive()) return false;
  ToldOnce::Add(panel.Name());
  SceneObject& look = button->Owner();
  look.SetLocalScale({0.2F, 0.2F, 1});
  Tween::Scale(look, 1, popTime).Ease(Ease::OutBack).RealTime();
  SceneObject& light = glow.Make(&look);
  Tween::Call(glowTime, {&light, &SceneObject::Destroy}).RealTime();
  return true;
}
