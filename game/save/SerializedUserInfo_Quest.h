#pragma once

#include "game/save/SerializedUserInfoBase.h"

struct SerializedUserInfo_Quest : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Quest;
  std::optional<SerializedLong> mainQuest;  // the first one, when missing
  std::vector<SerializedLong> requirements;
  std::vector<SerializedDailyQuest> dailyQuests;
  std::vector<std::string> contentOpens;
  int64_t lastDailyQuestDate = 0;
  FIELDS(mainQuest, requirements, dailyQuests, contentOpens, lastDailyQuestDate)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
