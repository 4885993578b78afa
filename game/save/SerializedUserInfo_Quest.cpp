#include "game/save/SerializedUserInfo_Quest.h"

#include "framework/saved/UserInfoDateTimeOffset.h"

void SerializedUserInfo_Quest::SerializeInfo(const UserInfoModel& state) {
  mainQuest.emplace().Overwrite(*state.mainQuest);
  requirements = Serialize<SerializedLong>(state.requirements);
  dailyQuests = Serialize<SerializedDailyQuest>(state.dailyQuests);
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
