#include "game/save/SerializedUserInfo_Quest.h"

#include "framework/saved/UserInfoDateTimeOffset.h"

void SerializedUserInfo_Quest::SerializeInfo(const UserInfoModel& state) {
  Serialize(*state.mainQuest, mainQuest);
  Serialize(state.requirements, requirements);
  Serialize(state.dailyQuests, dailyQuests);
  contentOpens = state.contentOpens;
  lastDailyQuestDate = state.lastDailyQuestDate->dateTicks;
}

void SerializedUserInfo_Quest::Overwrite(UserInfoModel& state) {
  state.mainQuest = mainQuest ? mainQuest->ToUserInfo() : MakeRecord<UserInfoLong>("MainQuest1");
  state.requirements = Restore(requirements);
  state.dailyQuests = Restore(dailyQuests);
  state.contentOpens = contentOpens;
  state.lastDailyQuestDate = MakeRecord<UserInfoDateTimeOffset>(
      "lastDailyQuestDate", DateTimeUtil::ToDateTime(lastDailyQuestDate));
}
