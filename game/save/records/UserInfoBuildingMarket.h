#pragma once

#include <vector>

#include "framework/time/DateTimeUtil.h"
#include "game/save/records/UserInfoBuilding.h"

// The market, whose offer changes every day.
class UserInfoBuildingMarket : public UserInfoBuilding {
 public:
  UserInfoBuildingMarket() : UserInfoBuilding("Market") {}

  Date refreshDate() const { return DateTimeUtil::ToDateTime(refreshDateTicks); }
  void SetRefreshDate(Date date) { refreshDateTicks = date.UtcTicks(); }

  // True once for each item on offer: only then may it be paid and given.
  bool OnPurchase(const std::string& item);
  // A new offer, of which nothing is bought yet.
  void OnRefresh(std::vector<std::string> newItemList);

  void SetByJson(std::string_view json) override;

  int64_t refreshDateTicks = 0;  // UTC
  int refreshTodayCount = 0;     // those that the player asked for
  std::vector<std::string> itemList;
  std::vector<std::string> purchasedItemList;
  SAVED(value, (always0, "targetLevel"), createDate, updateDate, position,
        (refreshDateTicks, "refreshDate"), refreshTodayCount, itemList, purchasedItemList,
        identifier)
};
