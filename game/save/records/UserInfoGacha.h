#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/time/DateTimeUtil.h"

// How far the player has come with one kind of draw.
class UserInfoGacha : public IUserInfoData {
 public:
  // Level, experience and the reason.
  using Changed = Event<int64_t, int64_t, std::string_view>;

  UserInfoGacha() = default;
  explicit UserInfoGacha(std::string identifier) : identifier(std::move(identifier)) {}

  const std::string& Identifier() const override { return identifier; }
  Date lastAdDate() const { return DateTimeUtil::ToDateTime(lastAdDateTicks); }
  void SetLastAdDate(Date date) { lastAdDateTicks = date.UtcTicks(); }

  void AddExp(int64_t amount, std::string_view eventName);
  // Pays for the next level with experience; false when there is too little.
  bool AddLevel(int64_t expRequired, std::string_view eventName);
  // Tells no listener.
  void Set(int64_t newLevel, int64_t newExp, std::string_view eventName);

  // Calls the new listener at once.
  void SubscribeChangeAction(const Changed::Listener& listener);
  void UnsubscribeChangeAction(const Changed::Listener& listener) { onValueChanged -= listener; }

  void SetByJson(std::string_view json);
  std::string ToJson() const;

  std::string identifier;
  int64_t level = 1;
  int64_t nowExp = 0;
  int64_t totalAdCount = 0;
  int64_t todayAdCount = 0;
  int64_t lastAdDateTicks = 0;  // UTC
  Changed onValueChanged;
  SAVED(level, (nowExp, "exp"), (totalAdCount, "adCount"), lastAdDateTicks, todayAdCount,
        identifier)
};
