#include "game/save/SerializedUserInfo_Purchase.h"

#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/saved/UserInfoValueWithDate.h"

void SerializedPass::Overwrite(const UserInfoPass& pass) {
  isFreeReceived = pass.isFreeReceived;
  isPassReceived = pass.isPassReceived;
  identifier = pass.identifier;
}

RecordPtr<UserInfoPass> SerializedPass::ToUserInfo() const {
  auto pass = MakeRecord<UserInfoPass>(identifier);
  pass->isFreeReceived = isFreeReceived;
  pass->isPassReceived = isPassReceived;
  return pass;
}

void SerializedUserInfo_Purchase::SerializeInfo(const UserInfoModel& state) {
  purchaseInfos = Serialize<SerializedValueWithDate>(state.purchaseInfos);
  advertisementInfos = Serialize<SerializedValueWithDate>(state.advertisementInfos);
  surpriseInfos = Serialize<SerializedValueWithDate>(state.surpriseInfos);
  firstPurchaseInfos = Serialize<SerializedValueWithDate>(state.firstPurchaseInfos);
  subscriptionInfos = Serialize<SerializedLong>(state.subscriptionInfos);
  passInfos = Serialize<SerializedPass>(state.passInfos);
}

void SerializedUserInfo_Purchase::Overwrite(UserInfoModel& state) {
  state.purchaseInfos = Restore(purchaseInfos);
  state.advertisementInfos = Restore(advertisementInfos);
  state.surpriseInfos = Restore(surpriseInfos);
  state.firstPurchaseInfos = Restore(firstPurchaseInfos);
  state.subscriptionInfos = Restore(subscriptionInfos, &SerializedLong::ToUserInfoDateTimeOffset);
  state.passInfos = Restore(passInfos);
}
