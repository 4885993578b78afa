#include "ui/hud/home/SurprisePackagePanel.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "framework/time/ScheduleSystem.h"
#include "liveops/store/StoreModel.h"

COMPONENT(SurprisePackagePanel)

void SurprisePackagePanel::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &SurprisePackagePanel::_Refresh});
}

BaseNavigationPanel& SurprisePackagePanel::_Refresh() {
  const bool isOn = StoreModel::CanSurprise();
  look->SetActive(isOn);
  if (!isOn) return *this;
  const auto left = static_cast<int64_t>(
      (StoreModel::GetNearestSurpriseTime() - DateTimeUtil::Now()).TotalSeconds());
  remainTime->SetText(Format("{0}:{1:d2}:{2:d2}", left / 3600, left / 60 % 60, left % 60));
  return *this;
}
