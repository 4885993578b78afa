#include "game/save/SerializedUserInfo_Growth.h"

void SerializedGacha::Overwrite(const UserInfoGacha& gacha) {
  level = gacha.level;
  exp = gacha.nowExp;
  adCount = gacha.totalAdCount;
  lastAdDateTicks = gacha.lastAdDateTicks;
  todayAdCount = gacha.todayAdCount;
  identifier = gacha.identifier;
}

RecordPtr<UserInfoGacha> SerializedGacha::ToUserInfo() const {
  auto gacha = MakeRecord<UserInfoGacha>(identifier);
  gacha->level = level;
  gacha->nowExp = exp;
  gacha->totalAdCount = adCount;
  gacha->lastAdDateTicks = lastAdDateTicks;
  gacha->todayAdCount = todayAdCount;
  return gacha;
}

void SerializedResearch::Overwrite(const UserInfoResearch& research) {
  value = research.value;
  targetValue = research.targetValue;
  createDate = research.createDate;
  updateDate = research.updateDate;
  identifier = research.identifier;
}

RecordPtr<UserInfoResearch> SerializedResearch::ToUserInfo() const {
  auto research = MakeRecord<UserInfoResearch>(identifier);
  research->value = value;
  research->targetValue = targetValue;
  research->createDate = createDate;
  research->updateDate = updateDate;
  return research;
}

void SerializedUserInfo_Growth::SerializeInfo(const UserInfoModel& state) {
  userTier = state.characterTier->value;
  growthTIer = state.characterGrowthTier->value;
  Serialize(state.gachaLevels, gachaLevels);
  Serialize(state.trainings, characterTrainings);
  Serialize(state.researches, researches);
}

void SerializedUserInfo_Growth::Overwrite(UserInfoModel& state) {
  state.characterTier->Set(userTier, "Json");
  state.characterGrowthTier->Set(growthTIer, "Json");
  state.gachaLevels = Restore(gachaLevels);
  state.trainings = Restore(characterTrainings);
  // Of two with the same name the first counts.
  state.researches.clear();
  for (const SerializedResearch& research : researches)
    if (!FindRecord(state.researches, research.identifier))
      state.researches.push_back(research.ToUserInfo());
}
