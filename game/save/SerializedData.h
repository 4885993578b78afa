#pragma once

#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "framework/saved/RecordJson.h"
#include "game/save/records/UserInfoDailyQuest.h"

class UserEquipItem;
class UserInfoDateTimeOffset;
class UserInfoString;
class UserInfoValueWithDate;

// The records of a save, element by element. Their fields are the keys of the document and stand
// there in the same order; dates are UTC ticks, 0 for never.

// A record that mirrors a container T of the player's state: Overwrite takes over what the
// container holds, ToUserInfo makes a new one from it. Every record lists the identifier last.
template <class T>
struct SerializedData {
  std::string identifier;
};

// One record for each container of a list, in its order.
template <class Serialized, class T>
std::vector<Serialized> Serialize(const RecordList<T>& list) {
  std::vector<Serialized> records(list.size());
  for (size_t i = 0; i < list.size(); ++i) records[i].Overwrite(*list[i]);
  return records;
}
// And back.
template <class Serialized, class Made>
auto Restore(const std::vector<Serialized>& records, Made (Serialized::*make)() const) {
  std::vector<Made> list;
  list.reserve(records.size());
  for (const Serialized& record : records) list.push_back((record.*make)());
  return list;
}
template <class Serialized>
auto Restore(const std::vector<Serialized>& records) {
  return Restore(records, &Serialized::ToUserInfo);
}

struct SerializedLong : SerializedData<UserInfoLong> {
  int64_t value = 0;
  FIELDS(value, identifier)

  void Overwrite(const UserInfoLong& data);
  RecordPtr<UserInfoLong> ToUserInfo() const;
  // Of a date, the value is its ticks.
  void Overwrite(const UserInfoDateTimeOffset& date);
  RecordPtr<UserInfoDateTimeOffset> ToUserInfoDateTimeOffset() const;
};

struct SerializedString : SerializedData<UserInfoString> {
  std::string value;
  FIELDS(value, identifier)

  void Overwrite(const UserInfoString& data);
  RecordPtr<UserInfoString> ToUserInfo() const;
  // Of an equipment slot, the value is its type and the identifier that of the item in it.
  void Overwrite(const UserEquipItem& slot);
  RecordPtr<UserEquipItem> ToUserEquipItem() const;
};

struct SerializedValueWithDate : SerializedData<UserInfoValueWithDate> {
  int value = 0;
  int64_t date = 0;
  FIELDS(value, date, identifier)

  void Overwrite(const UserInfoValueWithDate& data);
  RecordPtr<UserInfoValueWithDate> ToUserInfo() const;
};

struct SerializedDailyQuest : SerializedData<UserInfoDailyQuest> {
  int64_t value = 0;
  int state = 0;
  bool isViewAd = false;
  FIELDS(value, state, isViewAd, identifier)

  void Overwrite(const UserInfoDailyQuest& quest);
  RecordPtr<UserInfoDailyQuest> ToUserInfo() const;
};
