/*
 * Gathers experience for a kind of draw and spends it on levels. AddExp never raises the level by
 * itself; the caller does so through AddLevel, and both tell the listeners.
 */
#include "game/save/records/UserInfoGacha.h"

#include "engine/core/Log.h"
#include "engine/system/Format.h"
#include "engine/system/Numbers.h"
#include "framework/saved/RecordJson.h"
#include "framework/saved/Subscribe.h"

void UserInfoGacha::AddExp(int64_t amount, std::string_view eventName) {
  // A record read with level 0 is lifted to 1 here.
  level = std::max<int64_t>(level, 1);
  nowExp = WrapAdd(nowExp, amount);
  onValueChanged(level, nowExp, eventName);
}

bool UserInfoGacha::AddLevel(int64_t expRequired, std::string_view eventName) {
  if (nowExp < expRequired) {
    Log::Error(Format("expRequired({0}) > nowExp({1})", expRequired, nowExp));
    return false;
  }
  level = WrapAdd(level, 1);
  // What is left counts for the next level: 250 with 100 required leaves 150. One call raises one
  // level only.
  nowExp -= expRequired;
  onValueChanged(level, nowExp, eventName);
  return true;
}

void UserInfoGacha::Set(int64_t newLevel, int64_t newExp, std::string_view) {
  level = newLevel;
  nowExp = newExp;
}

void UserInfoGacha::SubscribeChangeAction(const Changed::Listener& listener) {
  Subscribe(onValueChanged, listener, level, nowExp, "");
}

void UserInfoGacha::SetByJson(std::string_view json) { ReadRecord(json, *this); }

std::string UserInfoGacha::ToJson() const { return WriteRecord(*this); }
