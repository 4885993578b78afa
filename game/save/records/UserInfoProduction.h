/*
 * Lets a good held by a building be checked and added to through the inventory interface.
 */
#pragma once

#include "framework/saved/IUserInfoData.h"

// How much of one good a building holds.
class UserInfoProduction : public IUserInfoInventory {
 public:
  // The kind of good serves as the identifier, so it should be unique within a building.
  const std::string& Identifier() const override { return produceType; }
  bool IsExist(int64_t amount) const override { return value >= amount; }
  void Add(int64_t amount, std::string_view eventName) override;

  std::string produceType;
  int64_t value = 0;
  bool isLocked = false;
  LongChanged onValueChanged;
  SAVED(produceType, value, isLocked, (alwaysNull, "identifier"))
};
