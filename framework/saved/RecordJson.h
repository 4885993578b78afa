#pragma once

#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "framework/saved/RecordPtr.h"

template <class T>
void ToJson(JsonWriter& json, const RecordPtr<T>& record) {
  if (record)
    ToJson(json, *record);
  else
    json.Null();
}
// Makes a new record, for others may still hold the old one.
template <class T>
void FromJson(const JsonSource& json, RecordPtr<T>& record) {
  record = json.IsNull() ? nullptr : MakeRecord<T>();
  if (record) FromJson(json, *record);
}

// A damaged save may hold none where a record should stand; nobody misses it.
template <class T>
void FromJson(const JsonSource& json, RecordList<T>& list) {
  FromJson<RecordPtr<T>>(json, list);
  std::erase(list, nullptr);
}

// An empty text changes nothing. Neither does one that holds no such record, which the log tells.
template <class T>
void ReadRecord(std::string_view json, T& record, std::string_view complaint = "parsing error : ") {
  if (json.empty()) return;
  try {
    ReadJson(json, record);
  } catch (const JsonError&) {
    Log::Error(std::string(complaint).append(json));
  }
}
