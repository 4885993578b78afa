#include "ui/hud/home/TownManagePanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "progression/growth/TrainingModel.h"
#include "town/TownModel.h"

COMPONENT(TownManagePanel)

namespace {

// Money comes in all the time.
constexpr double alarmEvery = 1;

}  // namespace

void TownManagePanel::OnUpdate() {
  if (Time::Real() >= nextLook) _Refresh();
}

BaseNavigationPanel& TownManagePanel::_Refresh() {
  nextLook = Time::Real() + alarmEvery;
  alarm->SetActive(TownModel::CanBuildAnyFarm() ||
                   TrainingModel::IsLevelUpCheckListType(TrainingType::Field));
  return *this;
}
