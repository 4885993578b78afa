#pragma once

#include "engine/core/OrderedMap.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoLong.h"

// What has gathered for the player while he was away, until he claims it.
class UserInfoAfk : public IUserInfoData {
 public:
  UserInfoAfk() = default;
  // Gathers from now on.
  explicit UserInfoAfk(std::string identifier);

  const std::string& Identifier() const override { return identifier; }

  // The rest is the time for which nothing has been paid yet; it counts for the next rewards.
  void AddReward(const OrderedMap<int64_t>& items, const BigInteger& goldAmount,
                 double restSeconds);
  // Empties the account after a claim.
  void SetRewarded(double restSeconds);

  std::string identifier;
  UserInfoBigInteger gold{"Gold", 0};
  RecordList<UserInfoLong> rewards;
  int64_t lastSaveDate = 0;      // UTC ticks up to which rewards have gathered
  int64_t lastRewardedDate = 0;  // UTC ticks of the last claim
  SAVED((gold.value, "gold"), rewards, lastSaveDate, lastRewardedDate, identifier)
};
