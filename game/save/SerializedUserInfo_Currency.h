#pragma once

#include "engine/system/BigInteger.h"
#include "game/save/SerializedUserInfoBase.h"

// An amount that stands in the save as "Gold12345". Nothing written is no gold; what cannot be read
// makes the save unreadable, for a rich player must not come back with nothing.
struct SerializedGold {
  BigInteger amount;
};
void ToJson(JsonWriter& json, const SerializedGold& gold);
void FromJson(const JsonSource& json, SerializedGold& gold);

struct SerializedUserInfo_Currency : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Currency;
  SerializedGold gold;
  std::vector<SerializedLong> currencies;
  FIELDS(gold, currencies)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
