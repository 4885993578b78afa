#pragma once

#include "game/save/SerializedUserInfoBase.h"

struct SerializedUserInfo_Main : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Main;
  std::string userId;
  std::string userName;
  int userNameChangeCount = 0;
  int64_t regDate = 0;
  FIELDS(userId, userName, userNameChangeCount, regDate)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
