/*
 * Keeps a stage record's progress, which only rises, and its daily counts, which are cleared once
 * a new day is due.
 */
#include "game/save/records/UserInfoStage.h"

#include "framework/time/Renewal.h"

void UserInfoStage::SetHighestStage(int64_t stage, std::string_view eventName) {
  Raise(highestStage, stage, eventName);
}

void UserInfoStage::SetLastRewardedStage(int64_t stage, std::string_view eventName) {
  Raise(lastRewardedStage, stage, eventName);
}

void UserInfoStage::SetLastPlayStage(int64_t stage, std::string_view eventName) {
  Raise(lastPlayStage, stage, eventName);
}

void UserInfoStage::Raise(int64_t& field, int64_t stage, std::string_view eventName) {
  // With 10 stored, 9 and 10 change nothing and raise no event, while 12 is stored and told.
  if (stage <= field) return;
  field = stage;
  onUpdate(*this, eventName);
}

void UserInfoStage::SetLastPlayDate(Date date, std::string_view eventName) {
  lastPlayDate = date.UtcTicks();
  onUpdate(*this, eventName);
}

void UserInfoStage::ResetTodayPlayCount() {
  // lastPlayDate is left alone; SetLastPlayDate moves it.
  if (Renewal::IsDue(Period::Day, DateTimeUtil::ToDateTime(lastPlayDate))) todayPlayCount = 0;
}

void UserInfoStage::ResetTodayAdCount() {
  if (!Renewal::IsDue(Period::Day, lastAdTime())) return;
  todayAdCount = 0;
  // Moves the date along with the reset, so that later calls on the same day keep the new count.
  lastAdDate = DateTimeUtil::NowTicks();
}
