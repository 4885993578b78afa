#include "game/save/SerializedUserInfo_GameEvent.h"

#include "framework/saved/UserInfoValueWithDate.h"

void SerializedUserInfo_GameEvent::SerializeInfo(const UserInfoModel& state) {
  Serialize(state.gameEventInfos, gameEvent);
  Serialize(state.eventQuestInfos, missionShopMission);
  Serialize(state.eventPurchaseInfos, missionShopShop);
}

void SerializedUserInfo_GameEvent::Overwrite(UserInfoModel& state) {
  state.gameEventInfos = Restore(gameEvent);
  state.eventQuestInfos = Restore(missionShopMission);
  state.eventPurchaseInfos = Restore(missionShopShop);
}
