#pragma once

#include <string>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "framework/time/Date.h"

struct FResult_GetUserMailBoxItem;
class UserMail;

// A letter that brings something.
struct MailItem {
  std::string Id;
  // What it says, or the key of the game's own text.
  std::string Message;
  std::string Message_Idx;
  std::string RewardType;
  BigInteger RewardAmount;
  std::string SentFrom;
  Date ReceivedDate;
  Date ExpiryDate;
  bool IsRead = false;
  bool IsClaimed = false;
  bool IsAd = false;

  // "Mail for Item Ruby"
  std::string Title() const { return "Mail for Item " + RewardType; }
  // As the player reads it.
  std::string Text() const;
  // What is in it: packages hold more the further he has come. Empty for what this version of the
  // game does not know.
  OrderedMap<BigInteger> Reward() const;

  static MailItem CreateMailItemFromServerData(const FResult_GetUserMailBoxItem& data);
  // One that is kept on the device: as new, whatever has become of it before.
  static MailItem CreateMailFromLocal(const UserMail& kept);
};
