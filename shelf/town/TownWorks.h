#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "engine/core/PerRun.h"
#include "framework/time/Date.h"
#include "town/TownModel.h"

namespace Orvik {
struct Schedule;
}

ENUM(TownProcessType, NONE = 0, Production = 1, Build = 2, Upgrade = 3, Shorten = 8,
     ShortenProduction = 9, ShortenBuild = 10, ShortenUpgrade = 11)

ENUM(TownWorkResult, NONE = 0, ImmediateSuccess = 1, LazySuccess = 2, Failed = 3,
     FailedForNotEnoughResource = 4, FailedForWorldTreeLevel = 5, FailedForMaxLevel = 6,
     FailedByException = 7)

// One building to build or to raise.
struct TownWorkInfo {
  std::string objectId;
  TownProcessType townProcessType = TownProcessType::NONE;
  Price costMap;
  // Nothing is charged.
  bool isPaid = false;
  // Until when the builders are at it; without a date they are done at once.
  Date completeDate;
  Callback<void()> onCompleteAction;
  // Why the money was spent.
  std::string eventName;
  std::shared_ptr<Orvik::Schedule> schedule;
};

// Works that may take their time. The player has what he paid for at once, so that he loses nothing
// by quitting; what comes with its completion waits for the date. Where nothing has to wait,
// TownModel builds and raises by itself.
//
//   const auto job = TownWorks::CreateUpgradeWorkInfo("Farm1", {this, &Fair::OnRaised});
//   job->completeDate = DateTimeUtil::Now() + Duration::OfHours(1);
//   if (TownWorks::Set(job) == TownWorkResult::LazySuccess) ...
class TownWorks {
 public:
  using Work = std::shared_ptr<TownWorkInfo>;

  // At the price of today.
  static Work CreateBuildWorkInfo(const std::string& building, Callback<void()> onComplete);
  static Work CreateUpgradeWorkInfo(const std::string& building, Callback<void()> onComplete);
  // A refused one has cost nothing.
  static TownWorkResult Set(const Work& job);

  // Those that are not complete.
  static std::vector<Work> List() { return *works; }
  static void ModifyProcessDate(const std::string& building, Duration sooner);
  // It never completes.
  static void RemoveWorkInfo(const Work& job);

 private:
  static void OnCompleteWork(const Work& job);

  static PerRun<std::vector<Work>> works;
};
