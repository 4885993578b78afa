#include "ui/hud/home/TownManagePanel.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "progression/growth/TrainingModel.h"
#include "tables/town/DB_FieldBuilding.h"
#include "town/TownModel.h"

COMPONENT(TownManagePanel)

namespace {

// Money comes in all the time.
constexpr double alarmEvery = 1;

bool IsTownFinished() {
  return TrainingModel::IsFinished(TrainingType::Field) &&
         std::ranges::all_of(TownModel::GetBuildingList(), [](const auto& building) {
           return TownModel::GetLevel(building->name()) > 0;
         });
}

}  // namespace

void TownManagePanel::OnUpdate() {
  if (Time::Real() >= nextLook) _Refresh();
}

BaseNavigationPanel& TownManagePanel::_Refresh() {
  nextLook = Time::Real() + alarmEvery;
  if (IsTownFinished()) Owner().SetActive(false);
  alarm->SetActive(TownModel::CanBuildAnyFarm() ||
                   TrainingModel::IsLevelUpCheckListType(TrainingType::Field));
  return *this;
}
