#pragma once

#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/Saved.h"

// Reads each field that `visitAll` shows and the object has, and returns how many those were.
template <class VisitAll>
size_t ReadFields(const JsonSource& json, VisitAll&& visitAll) {
  const size_t count = json.CountObject();
  size_t place = 0;
  size_t known = 0;
  visitAll([&](const char* name, auto&& field) {
    const size_t found = json.FindField(name, place);
    if (found == count) return;
    FromJson(JsonSource(json, found), field);
    ++known;
  });
  return known;
}

inline void ToJson(JsonWriter& json, const Always0&) { json.Number(int64_t{0}); }
inline void FromJson(const JsonSource&, const Always0&) {}
inline void ToJson(JsonWriter& json, const AlwaysNull&) { json.Null(); }
inline void FromJson(const JsonSource&, const AlwaysNull&) {}

// A record keeps what only another version of the game knows of it.
template <IsSaved T>
void ToJson(JsonWriter& json, const T& record) {
  json.BeginObject();
  const_cast<T&>(record).VisitSaved([&](const char* key, const auto& field) {
    json.Key(key);
    ToJson(json, field);
  });
  for (const auto& [key, value] : record.unknownFields) {
    json.Key(key);
    json.Value(value);
  }
  json.EndObject();
}
template <IsSaved T>
void FromJson(const JsonSource& json, T& record) {
  const size_t known = ReadFields(json, [&](auto&& visit) { record.VisitSaved(visit); });
  record.unknownFields.clear();
  if (known == json.CountObject()) return;
  std::vector<std::string_view> keys;
  record.VisitSaved([&](const char* key, const auto&) { keys.push_back(key); });
  record.unknownFields = json.FindOthers(keys);
}

template <class T>
void ToJson(JsonWriter& json, const RecordPtr<T>& record) {
  if (record)
    ToJson(json, *record);
  else
    json.Null();
}
// Makes a new record, for others may still hold the old one. Null leaves what there is.
template <class T>
void FromJson(const JsonSource& json, RecordPtr<T>& record) {
  if (json.IsNull()) return;
  record = MakeRecord<T>();
  FromJson(json, *record);
}

// A damaged save may hold none where a record should stand; nobody misses it.
template <class T>
void FromJson(const JsonSource& json, RecordList<T>& list) {
  FromJson<RecordPtr<T>>(json, list);
  std::erase(list, nullptr);
}

// A record outside of the save, under the names of its own fields. An empty text changes nothing.
// Neither does one that holds no such record, which the log tells.
template <class T>
void ReadRecord(std::string_view json, T& record, std::string_view complaint = "parsing error : ") {
  if (json.empty()) return;
  try {
    const JsonValue document = JsonValue::Parse(json);
    if (document.IsNull()) throw JsonError("no record");
    T read = record;
    ReadFields(JsonSource(document), [&](auto&& visit) { read.VisitOwnNames(visit); });
    record = std::move(read);
  } catch (const JsonError&) {
    Log::Error(std::string(complaint).append(json));
  }
}
template <class T>
std::string WriteRecord(const T& record) {
  JsonWriter json;
  json.BeginObject();
  const_cast<T&>(record).VisitOwnNames([&](const char* name, const auto& field) {
    json.Key(name);
    ToJson(json, field);
  });
  json.EndObject();
  return json.Take();
}
