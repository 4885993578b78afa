#include "ui/hud/home/TrainingPanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "progression/growth/TrainingModel.h"
#include "ui/kit/buttons/ContentGate.h"

COMPONENT(TrainingPanel)

BaseNavigationPanel& TrainingPanel::_Refresh() {
  Owner().SetActive(!TrainingModel::IsFinished(TrainingType::Training));
  const bool isOpen = ContentGate::IsOpen(limitType);
  if (onObj) onObj->SetActive(isOpen);
  if (lockObj) lockObj->SetActive(!isOpen);
  return *this;
}

void TrainingPanel::OnClick() {
  if (ContentGate::IsOpen(limitType))
    Raise(NavigationEventType::TrainingPopupOpen);
  else
    ContentGate::TellWhyClosed(limitType);
}
