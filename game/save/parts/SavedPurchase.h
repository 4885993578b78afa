#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "game/save/parts/SavedPart.h"

class UserInfoDateTimeOffset;
class UserInfoPass;
class UserInfoValueWithDate;

// What the player has bought and been given.
struct SavedPurchase : SavedPart {
  static constexpr SaveType saveType = SaveType::Purchase;
  static SavedPurchase& Instance();

  RecordList<UserInfoValueWithDate> purchaseInfos;
  RecordList<UserInfoValueWithDate> advertisementInfos;
  RecordList<UserInfoValueWithDate> surpriseInfos;
  RecordList<UserInfoValueWithDate> firstPurchaseInfos;
  RecordList<UserInfoDateTimeOffset> subscriptionInfos;
  RecordList<UserInfoPass> passInfos;
  // Orders and letters that this save holds what they brought of. The server lets go of the letters
  // when it gets the save.
  std::vector<std::string> receivedOrders;
  std::vector<std::string> receivedMails;

  bool HasReceivedMail(std::string_view id) const {
    return std::ranges::find(receivedMails, id) != receivedMails.end();
  }

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
