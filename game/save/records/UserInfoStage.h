#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/text/StringLong.h"
#include "framework/time/DateTimeUtil.h"

// How far the player has come in one kind of dungeon, the normal stages among them.
class UserInfoStage : public IUserInfoData {
 public:
  explicit UserInfoStage(std::string identifier = {}) : identifier(std::move(identifier)) {}

  const std::string& Identifier() const override { return identifier; }
  Date lastAdTime() const { return DateTimeUtil::ToDateTime(lastAdDate); }

  // These three only ever rise; a lower stage is passed over.
  void SetHighestStage(int64_t stage, std::string_view eventName);
  void SetLastRewardedStage(int64_t stage, std::string_view eventName);
  void SetLastPlayStage(int64_t stage, std::string_view eventName);
  void SetLastPlayDate(Date date, std::string_view eventName);

  // To be called before the counts are read: each is that of its date's Korean day.
  void ResetTodayPlayCount();
  void ResetTodayAdCount();

  std::string identifier;
  int64_t highestStage = 0;
  int64_t lastRewardedStage = 0;
  int64_t lastPlayStage = 0;
  int64_t lastPlayDate = 0;    // UTC ticks
  int64_t todayPlayCount = 0;  // starts anew with every run of the game
  int64_t todayAdCount = 0;
  int64_t lastAdDate = 0;  // UTC ticks
  std::vector<StringLong> datas;
  Event<UserInfoStage&, std::string_view> onUpdate;
  SAVED(highestStage, lastRewardedStage, lastPlayStage, lastPlayDate, todayAdCount, lastAdDate,
        (todayPlayCount), (datas), (always0, "todayPlayCount"), identifier)

 private:
  void Raise(int64_t& field, int64_t stage, std::string_view eventName);
};
