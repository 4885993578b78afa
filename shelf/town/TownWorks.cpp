#include "shelf/town/TownWorks.h"

#include <algorithm>
#include <utility>

#include "framework/time/DateTimeUtil.h"
#include "framework/time/ScheduleSystem.h"
#include "game/items/InventoryModel.h"
#include "town/SlowTreeUpgrade.h"

PerRun<std::vector<TownWorks::Work>> TownWorks::works;

namespace {

TownWorkResult WhyNot(const TownWorkInfo& job) {
  using enum TownWorkResult;
  const int level = TownModel::GetLevel(job.objectId);
  const auto row = TownModel::GetBuildingData(job.objectId);
  const bool isBuild = job.townProcessType == TownProcessType::Build;
  if (!row || isBuild != (level < 1)) return FailedByException;
  if (isBuild && TownModel::GetBuildingState(job.objectId) == TownBuildingState::LevelLessToBuild)
    return FailedForWorldTreeLevel;
  if (!isBuild && level >= TownModel::GetMaxBuildingLevel(job.objectId))
    return TownModel::GetTreeLevelForNext(job.objectId) > 0 ? FailedForWorldTreeLevel
                                                            : FailedForMaxLevel;
  // The tree is at it already.
  if (job.objectId == "WorldTree" && SlowTreeUpgrade::IsOn()) return Failed;
  return NONE;
}

TownWorks::Work MakeWork(const std::string& building, TownProcessType type, Price cost,
                         const char* why, Callback<void()> onComplete) {
  auto job = std::make_shared<TownWorkInfo>();
  job->objectId = building;
  job->townProcessType = type;
  job->costMap = std::move(cost);
  job->onCompleteAction = std::move(onComplete);
  job->eventName = "Field_" + building + why;
  return job;
}

}  // namespace

TownWorks::Work TownWorks::CreateBuildWorkInfo(const std::string& building,
                                               Callback<void()> onComplete) {
  return MakeWork(building, TownProcessType::Build, TownModel::GetBuildCost(building), "_Create",
                  std::move(onComplete));
}

TownWorks::Work TownWorks::CreateUpgradeWorkInfo(const std::string& building,
                                                 Callback<void()> onComplete) {
  return MakeWork(building, TownProcessType::Upgrade, TownModel::GetUpgradeCost(building),
                  "_LevelUp", std::move(onComplete));
}

TownWorkResult TownWorks::Set(const Work& job) {
  if (const auto refusal = WhyNot(*job); refusal != TownWorkResult::NONE) return refusal;
  if (!job->isPaid && !InventoryModel::PayCosts(job->costMap, job->eventName, false))
    return TownWorkResult::FailedForNotEnoughResource;
  job->isPaid = true;
  if (job->townProcessType == TownProcessType::Build)
    TownModel::Construct(job->objectId);
  else
    TownModel::Raise(job->objectId);
  if (job->completeDate <= DateTimeUtil::Now()) {
    job->onCompleteAction();
    return TownWorkResult::ImmediateSuccess;
  }
  works->push_back(job);
  job->schedule =
      Orvik::ScheduleSystem::Instance().AddSchedule(job->completeDate, [held = std::weak_ptr(job)] {
        if (const auto due = held.lock()) OnCompleteWork(due);
      });
  return TownWorkResult::LazySuccess;
}

void TownWorks::ModifyProcessDate(const std::string& building, Duration sooner) {
  const auto job = std::ranges::find(*works, building, &TownWorkInfo::objectId);
  if (job == works->end()) return;
  (*job)->completeDate = (*job)->completeDate - sooner;
  Orvik::ScheduleSystem::Instance().ModifyScheduleDate((*job)->schedule, (*job)->completeDate);
}

void TownWorks::RemoveWorkInfo(const Work& job) {
  std::erase(*works, job);
  Orvik::ScheduleSystem::Instance().RemoveShedule(std::exchange(job->schedule, nullptr));
}

void TownWorks::OnCompleteWork(const Work& job) {
  std::erase(*works, job);
  job->schedule = nullptr;
  job->onCompleteAction();
}
