#pragma once

#include "game/save/SerializedUserInfoBase.h"

struct SerializedUserInfo_GameEvent : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::GameEvent;
  std::vector<SerializedLong> gameEvent;
  std::vector<SerializedDailyQuest> missionShopMission;
  std::vector<SerializedValueWithDate> missionShopShop;
  FIELDS(gameEvent, missionShopMission, missionShopShop)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
