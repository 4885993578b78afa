#include "game/save/SerializedUserInfo_GameEvent.h"

#include "framework/saved/UserInfoValueWithDate.h"

void SerializedUserInfo_GameEvent::SerializeInfo(const UserInfoModel& state) {
  gameEvent = Serialize<SerializedLong>(state.gameEventInfos);
  missionShopMission = Serialize<SerializedDailyQuest>(state.eventQuestInfos);
  missionShopShop = Serialize<SerializedValueWithDate>(state.eventPurchaseInfos);
}

void SerializedUserInfo_GameEvent::Overwrite(UserInfoModel& state) {
  state.gameEventInfos = Restore(gameEvent);
  state.eventQuestInfos = Restore(missionShopMission);
  state.eventPurchaseInfos = Restore(missionShopShop);
}
