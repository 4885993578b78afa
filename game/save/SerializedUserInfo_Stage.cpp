#include "game/save/SerializedUserInfo_Stage.h"

void SerializedStage::Overwrite(const UserInfoStage& stage) {
  highestStage = stage.highestStage;
  lastRewardedStage = stage.lastRewardedStage;
  lastPlayStage = stage.lastPlayStage;
  lastPlayDate = stage.lastPlayDate;
  todayAdCount = stage.todayAdCount;
  lastAdDate = stage.lastAdDate;
  todayPlayCount = 0;
  identifier = stage.identifier;
}

RecordPtr<UserInfoStage> SerializedStage::ToUserInfo() const {
  auto stage = MakeRecord<UserInfoStage>(identifier);
  stage->highestStage = highestStage;
  stage->lastRewardedStage = lastRewardedStage;
  stage->lastPlayStage = lastPlayStage;
  stage->lastPlayDate = lastPlayDate;
  stage->todayAdCount = todayAdCount;
  stage->lastAdDate = lastAdDate;
  return stage;
}

void SerializedUserInfo_Stage::SerializeInfo(const UserInfoModel& state) {
  Serialize(state.stages, stages);
}

void SerializedUserInfo_Stage::Overwrite(UserInfoModel& state) { state.stages = Restore(stages); }
