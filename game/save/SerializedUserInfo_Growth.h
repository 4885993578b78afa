#pragma once

#include "game/save/SerializedUserInfoBase.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/save/records/UserInfoResearch.h"

struct SerializedGacha : SerializedData<UserInfoGacha> {
  int64_t level = 0;
  int64_t exp = 0;
  int64_t adCount = 0;
  int64_t lastAdDateTicks = 0;
  int64_t todayAdCount = 0;
  FIELDS(level, exp, adCount, lastAdDateTicks, todayAdCount, identifier)

  void Overwrite(const UserInfoGacha& gacha);
  RecordPtr<UserInfoGacha> ToUserInfo() const;
};

struct SerializedResearch : SerializedData<UserInfoResearch> {
  int64_t value = 0;
  int64_t targetValue = 0;
  int64_t createDate = 0;
  int64_t updateDate = 0;
  FIELDS(value, targetValue, createDate, updateDate, identifier)

  void Overwrite(const UserInfoResearch& research);
  RecordPtr<UserInfoResearch> ToUserInfo() const;
};

struct SerializedUserInfo_Growth : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Growth;
  int64_t userTier = 0;
  int64_t growthTIer = 1;
  std::vector<SerializedGacha> gachaLevels;
  std::vector<SerializedLong> characterTrainings;
  std::vector<SerializedResearch> researches;
  FIELDS(userTier, growthTIer, gachaLevels, characterTrainings, researches)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
