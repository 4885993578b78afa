#pragma once

#include "framework/saved/IUserInfoData.h"

// Which rewards of one entry of a reward pass the player has taken.
class UserInfoPass : public IUserInfoData {
 public:
  explicit UserInfoPass(std::string identifier = {}) : identifier(std::move(identifier)) {}

  const std::string& Identifier() const override { return identifier; }

  // True once: only then may the reward be given.
  bool GetFreeReward() { return !std::exchange(isFreeReceived, true); }
  bool GetPremiumReward() { return !std::exchange(isPassReceived, true); }

  std::string identifier;
  bool isFreeReceived = false;
  bool isPassReceived = false;
  SAVED(isFreeReceived, isPassReceived, identifier)
};
