/*
 * Combines goods, ad count and change events from its base with a level that rises at once, unlike
 * the world tree's, which may wait for a completion date.
 */
#pragma once

#include "game/save/records/UserInfoBuildingWithGoods.h"

class UserInfoBuildingStorage : public UserInfoBuildingWithGoods<UserInfoBuildingStorage> {
 public:
  using UserInfoBuildingWithGoods::UserInfoBuildingWithGoods;

  void Upgrade(int64_t level, std::string_view eventName) {
    value = level;
    Raise(eventName);
  }

  void SetByJson(std::string_view json) override;

  SAVED(value, createDate, updateDate, position, productions, adCount, lastAdDate, identifier)
};
