#pragma once

#include "game/save/SerializedUserInfoBase.h"
#include "game/save/records/UserInfoStage.h"

struct SerializedStage : SerializedData<UserInfoStage> {
  int64_t highestStage = 0;
  int64_t lastRewardedStage = 0;
  int64_t lastPlayStage = 0;
  int64_t lastPlayDate = 0;
  int64_t todayAdCount = 0;
  int64_t lastAdDate = 0;
  // Starts anew with every run of the game; kept for readers that expect the key.
  int64_t todayPlayCount = 0;
  FIELDS(highestStage, lastRewardedStage, lastPlayStage, lastPlayDate, todayAdCount, lastAdDate,
         todayPlayCount, identifier)

  void Overwrite(const UserInfoStage& stage);
  RecordPtr<UserInfoStage> ToUserInfo() const;
};

struct SerializedUserInfo_Stage : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Stage;
  std::vector<SerializedStage> stages;
  FIELDS(stages)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
