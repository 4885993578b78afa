#pragma once

#include "game/save/SerializedUserInfoBase.h"
#include "game/save/records/UserInfoPass.h"

struct SerializedPass : SerializedData<UserInfoPass> {
  bool isFreeReceived = false;
  bool isPassReceived = false;
  FIELDS(isFreeReceived, isPassReceived, identifier)

  void Overwrite(const UserInfoPass& pass);
  RecordPtr<UserInfoPass> ToUserInfo() const;
};

struct SerializedUserInfo_Purchase : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Purchase;
  std::vector<SerializedValueWithDate> purchaseInfos;
  std::vector<SerializedValueWithDate> advertisementInfos;
  std::vector<SerializedValueWithDate> surpriseInfos;
  std::vector<SerializedValueWithDate> firstPurchaseInfos;
  std::vector<SerializedLong> subscriptionInfos;
  std::vector<SerializedPass> passInfos;
  std::vector<std::string> receivedOrders;
  // The server lets go of these letters when it gets the save.
  std::vector<std::string> receivedMails;
  FIELDS(purchaseInfos, advertisementInfos, surpriseInfos, firstPurchaseInfos, subscriptionInfos,
         passInfos, receivedOrders, receivedMails)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
