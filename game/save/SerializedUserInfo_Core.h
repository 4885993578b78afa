#pragma once

#include "game/save/SerializedUserInfoBase.h"

// When the state was saved, by which app and on what device.
struct SerializedUserInfo_Core : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Core;
  int64_t lastSaveDate = 0;
  int64_t dailyRefreshDate = 0;
  std::optional<std::string> dbVersion;
  std::string appVersion;
  std::string platform;
  std::string language;
  bool isGuest = false;
  FIELDS(lastSaveDate, dailyRefreshDate, dbVersion, appVersion, platform, language, isGuest)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
