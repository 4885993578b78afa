#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <utility>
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
struct SerializedData : OpenRecord {
  std::string identifier;
};

// Whether the record is the one that mirrors that container.
template <class Serialized, class T>
bool IsOf(const Serialized& record, const T& container) {
  return record.identifier == container.identifier;
}

// Makes the records those of a list's containers, in its order. Each keeps what only another
// version of the game knows of it.
template <class Serialized, class T>
void Serialize(const RecordList<T>& list, std::vector<Serialized>& records) {
  for (size_t i = 0; i < list.size(); ++i) {
    // Mostly it stands there already.
    auto record = std::find_if(records.begin() + static_cast<ptrdiff_t>(i), records.end(),
                               [&](const Serialized& one) { return IsOf(one, *list[i]); });
    if (record == records.end()) record = records.emplace(record);
    if (record != records.begin() + static_cast<ptrdiff_t>(i)) std::swap(records[i], *record);
    records[i].Overwrite(*list[i]);
  }
  records.resize(list.size());
}
// The same for one that older saves lack.
template <class Serialized, class T>
void Serialize(const T& container, std::optional<Serialized>& record) {
  if (!record) record.emplace();
  record->Overwrite(container);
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
bool IsOf(const SerializedString& record, const UserEquipItem& slot);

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
