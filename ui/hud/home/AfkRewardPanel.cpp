#include "ui/hud/home/AfkRewardPanel.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "framework/time/ScheduleSystem.h"
#include "game/save/records/UserInfoAfk.h"
#include "progression/offline/AfkModel.h"

COMPONENT(AfkRewardPanel)

namespace {

// Less than this is not worth a button.
const Duration worthwhile = Duration::OfMinutes(5);

}  // namespace

BaseNavigationPanel& AfkRewardPanel::_Refresh() {
  SetAlarm();
  return *this;
}

BaseNavigationPanel& AfkRewardPanel::_Hide() {
  Orvik::ScheduleSystem::Instance().RemoveShedule({this, &AfkRewardPanel::SetAlarm});
  return *this;
}

void AfkRewardPanel::SetAlarm() {
  const auto afk = AfkModel::Instance();
  auto& clock = Orvik::ScheduleSystem::Instance();
  clock.RemoveShedule({this, &AfkRewardPanel::SetAlarm});
  const bool isShown = afk->isMax() || afk->ClaimableSeconds() >= worthwhile.TotalSeconds();
  look->SetActive(isShown);
  const bool isCalling = afk->isMax() || afk->IsAvailableAd();
  alarm->SetActive(isCalling);
  if (isShown && isCalling) return;
  // Looks again when there is the next reason to call.
  Date due =
      Date::FromTicks(afk->afkInfo()->lastRewardedDate) + Duration::OfMinutes(afk->maxTime());
  if (!isShown) due = std::min(due, DateTimeUtil::Now() + worthwhile);
  if (!isCalling && afk->adCount() < afk->maxAd()) due = std::min(due, afk->NextAdTime());
  clock.AddSchedule(due, {this, &AfkRewardPanel::SetAlarm});
}
