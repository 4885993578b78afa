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
  Serialize(state.purchaseInfos, purchaseInfos);
  Serialize(state.advertisementInfos, advertisementInfos);
  Serialize(state.surpriseInfos, surpriseInfos);
  Serialize(state.firstPurchaseInfos, firstPurchaseInfos);
  Serialize(state.subscriptionInfos, subscriptionInfos);
  Serialize(state.passInfos, passInfos);
  receivedOrders = state.receivedOrders;
  receivedMails = state.receivedMails;
}

void SerializedUserInfo_Purchase::Overwrite(UserInfoModel& state) {
  state.purchaseInfos = Restore(purchaseInfos);
  state.advertisementInfos = Restore(advertisementInfos);
  state.surpriseInfos = Restore(surpriseInfos);
  state.firstPurchaseInfos = Restore(firstPurchaseInfos);
  state.subscriptionInfos = Restore(subscriptionInfos, &SerializedLong::ToUserInfoDateTimeOffset);
  state.passInfos = Restore(passInfos);
  state.receivedOrders = receivedOrders;
  state.receivedMails = receivedMails;
}
