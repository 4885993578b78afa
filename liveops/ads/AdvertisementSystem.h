#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/core/Task.h"
#include "framework/base/SingletonScriptableObject.h"
#include "framework/time/Date.h"

class AdService;
class StatusConnector;
class UserInfoModel;
enum class AdvertisementOriginType : int;
namespace Orvik {
struct Schedule;
}

// Rewarded ads, the right to skip them, and the buffs that they give for a while.
class AdvertisementSystem : public SingletonScriptableObject<AdvertisementSystem> {
 public:
  // How many ads a day "special_adskip" skips.
  static constexpr int skipsPerDay = 10;

  AdvertisementSystem();
  ~AdvertisementSystem() override;
  FIELDS()

  void Init();
  void ShowAd(AdvertisementOriginType origin, Callback<void()> onSuccess, Callback<void()> onFail);

  bool CanAdSkip() { return GetSkipsLeft() > 0; }
  int64_t GetSkipsLeft();
  bool SpendSpecialAdSkip(int64_t count);

  // After an ad, unless the player owns all buffs for good. One that runs begins anew.
  void SetBuff(const std::string& buff, Callback<void()> onSuccess, Callback<void()> onFail);
  bool IsBuffed(std::string_view buff);
  bool IsBuffActiveAny();
  Date GetBuffEndTime(std::string_view buff);
  // Some have begun or ended: stats and HUD follow.
  void RefreshBuffs();
  // Pushes the buffs that run.
  void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);

  // The player has watched one, or skipped it. Whoever asked for it says so.
  void AddRequirement();
  // For whoever offers something only so often a day. He saves what he has changed.
  static void AddAdvertisement(std::string_view identifier, int count, std::string_view reason);
  // The day's counts begin anew.
  void DailyRefresh();

 private:
  Task<> WaitAndShow(AdvertisementOriginType origin, Callback<void()> onSuccess,
                     Callback<void()> onFail);
  void BeginBuff(const std::string& buff);
  void WatchNextEnd();
  void OnBuffEnd();

  std::unique_ptr<AdService> service;
  bool isShowing = false;
  std::shared_ptr<Orvik::Schedule> nextEnd;
};
