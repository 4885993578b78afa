#include "ui/hud/home/LaterButtons.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/NavigationConnector.h"
#include "ui/kit/buttons/ContentGate.h"

COMPONENT(LaterButtons)

void LaterButtons::OnUpdate() {
  const bool isOpen = ContentGate::IsOpen(limitType);
  if (isOpen == group->IsActiveSelf()) return;
  group->SetActive(isOpen);
  if (isOpen) NavigationConnector::Refresh();
}
