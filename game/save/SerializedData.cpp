/*
 * Copies single values between the player's state and the records of a save. Overwrite takes the
 * fields out of a container, and its counterpart builds a new container from them. Two records
 * serve a second container as well: SerializedLong carries dates, and SerializedString carries
 * equipment slots.
 */
#include "game/save/SerializedData.h"

#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/saved/UserInfoString.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/save/records/UserEquipItem.h"

void SerializedLong::Overwrite(const UserInfoLong& data) {
  value = data.value;
  identifier = data.identifier;
}

RecordPtr<UserInfoLong> SerializedLong::ToUserInfo() const {
  return MakeRecord<UserInfoLong>(identifier, value);
}

void SerializedLong::Overwrite(const UserInfoDateTimeOffset& date) {
  value = date.dateTicks;
  identifier = date.identifier;
}

RecordPtr<UserInfoDateTimeOffset> SerializedLong::ToUserInfoDateTimeOffset() const {
  auto date = MakeRecord<UserInfoDateTimeOffset>(identifier);
  date->dateTicks = value;
  return date;
}

void SerializedString::Overwrite(const UserInfoString& data) {
  value = data.value;
  identifier = data.identifier;
}

RecordPtr<UserInfoString> SerializedString::ToUserInfo() const {
  // The argument is the value alone, so the identifier has to be set by hand.
  auto data = MakeRecord<UserInfoString>(value);
  data->identifier = identifier;
  return data;
}

void SerializedString::Overwrite(const UserEquipItem& slot) {
  value = slot.type;
  identifier = slot.identifier;
}

RecordPtr<UserEquipItem> SerializedString::ToUserEquipItem() const {
  return MakeRecord<UserEquipItem>(value, identifier);
}

// Matched by type, because the identifier is that of the item in the slot: when sword1 gives way
// to sword2, the slot still finds its old record.
bool IsOf(const SerializedString& record, const UserEquipItem& slot) {
  return record.value == slot.type;
}

void SerializedValueWithDate::Overwrite(const UserInfoValueWithDate& data) {
  value = data.value;
  date = data.dateTicks;
  identifier = data.identifier;
}

RecordPtr<UserInfoValueWithDate> SerializedValueWithDate::ToUserInfo() const {
  // The date goes before the value here, the other way round from the record's fields.
  return MakeRecord<UserInfoValueWithDate>(identifier, date, value);
}

void SerializedDailyQuest::Overwrite(const UserInfoDailyQuest& quest) {
  value = quest.value;
  state = quest.state;
  isViewAd = quest.isViewAd;
  identifier = quest.identifier;
}

RecordPtr<UserInfoDailyQuest> SerializedDailyQuest::ToUserInfo() const {
  auto quest = MakeRecord<UserInfoDailyQuest>(identifier, value);
  quest->state = state;
  quest->isViewAd = isViewAd;
  return quest;
}
