#pragma once

#include "framework/saved/IUserInfoData.h"
#include "framework/time/Date.h"

// A letter with a reward.
class UserMail : public IUserInfoData {
 public:
  explicit UserMail(std::string identifier) : identifier(std::move(identifier)) {}

  const std::string& Identifier() const override { return identifier; }

  std::string identifier;
  std::string Title;
  std::string Message;
  std::string RewardType;
  std::string SentFrom;
  int64_t RewardAmount = 0;
  Date ReceivedDate;
  Date ExpiryDate;
  bool IsRead = false;
  bool IsClaimed = false;
  bool CanWatchAd = false;
};
