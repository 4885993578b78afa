#pragma once

#include <concepts>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/OrderedMap.h"
#include "engine/system/JsonValue.h"
#include "engine/system/JsonWriter.h"
#include "engine/system/OpenRecord.h"

class BigInteger;

// Saved records and their JSON text. A record is a plain struct with FIELDS(...); its fields are
// numbers, flags, texts, enumerations (kept as numbers), big integers (kept as text), further
// records, and lists, maps and optionals of all these.
//
//   std::string text = WriteJson(record);
//   ReadJson(text, record);
//
// Reading takes the keys in any order and, where none matches exactly, in any letter case. It skips
// keys that the record does not have, unless it is an OpenRecord, and leaves fields alone that the
// text does not have; null empties a text, list, map or record. Anything else than a field can hold
// throws a JsonError that says where it stands, and then the record is as it was before.
//
// A type with a form of its own declares ToJson and FromJson like those below.

// A value in a document that is being read, and where it stands there.
class JsonSource {
 public:
  explicit JsonSource(const JsonValue& value) : value(value) {}
  JsonSource(const JsonSource& outer, size_t index)
      : value(outer.value[index]), outer(&outer), index(index) {}

  const JsonValue& Value() const { return value; }
  bool IsNull() const { return value.IsNull(); }
  // How many elements or members there are; none for null.
  size_t CountList() const { return Count(JsonValue::Kind::List, "a list"); }
  size_t CountObject() const { return Count(JsonValue::Kind::Object, "an object"); }
  // The member for a record's field, past the last one if there is none. Looks first at the place
  // that it is given and moves that on: fields mostly come in their order.
  size_t FindField(std::string_view name, size_t& place) const;
  // The members that are for none of these fields.
  std::vector<JsonValue::Member> FindOthers(const std::vector<std::string_view>& names) const;

  [[noreturn]] void Fail(std::string_view expected) const;
  [[noreturn]] void FailNumber() const;

 private:
  size_t Count(JsonValue::Kind kind, std::string_view expected) const;
  std::string Path() const;

  const JsonValue& value;
  const JsonSource* outer = nullptr;
  size_t index = 0;
};

void ToJson(JsonWriter& json, const std::string& value);
void FromJson(const JsonSource& json, std::string& value);
void ToJson(JsonWriter& json, const BigInteger& value);
void FromJson(const JsonSource& json, BigInteger& value);
void ToJson(JsonWriter& json, const JsonValue& value);
void FromJson(const JsonSource& json, JsonValue& value);
void FromJson(const JsonSource& json, bool& value);

template <class T>
requires std::is_arithmetic_v<T>
void ToJson(JsonWriter& json, T value) {
  if constexpr (std::same_as<T, bool>)
    json.Bool(value);
  else if constexpr (std::floating_point<T>)
    json.Number(value);
  else if constexpr (std::unsigned_integral<T>)
    json.Number(static_cast<uint64_t>(value));
  else
    json.Number(static_cast<int64_t>(value));
}
template <class T>
requires std::is_arithmetic_v<T>
void FromJson(const JsonSource& json, T& value) {
  const auto number = json.Value().As<T>();
  if (!number) json.FailNumber();
  value = *number;
}

template <class T>
requires std::is_enum_v<T>
void ToJson(JsonWriter& json, T value) {
  ToJson(json, static_cast<std::underlying_type_t<T>>(value));
}
template <class T>
requires std::is_enum_v<T>
void FromJson(const JsonSource& json, T& value) {
  std::underlying_type_t<T> number;
  FromJson(json, number);
  value = static_cast<T>(number);
}

template <HasFields T>
void ToJson(JsonWriter& json, const T& record) {
  json.BeginObject();
  VisitFields(record, [&](const char* name, const auto& field) {
    json.Key(name);
    ToJson(json, field);
  });
  if constexpr (std::derived_from<T, OpenRecord>) {
    for (const auto& [key, value] : record.unknownFields) {
      json.Key(key);
      json.Value(value);
    }
  }
  json.EndObject();
}
template <HasFields T>
void FromJson(const JsonSource& json, T& record) {
  if (json.IsNull()) record = T();
  const size_t count = json.CountObject();
  size_t place = 0;
  size_t known = 0;
  VisitFields(record, [&](const char* name, auto& field) {
    const size_t found = json.FindField(name, place);
    if (found == count) return;
    FromJson(JsonSource(json, found), field);
    ++known;
  });
  if constexpr (std::derived_from<T, OpenRecord>) {
    record.unknownFields.clear();
    if (known == count) return;
    std::vector<std::string_view> names;
    VisitFields(record, [&](const char* name, auto&) { names.push_back(name); });
    record.unknownFields = json.FindOthers(names);
  }
}

template <class T>
void ToJson(JsonWriter& json, const std::optional<T>& value) {
  if (value)
    ToJson(json, *value);
  else
    json.Null();
}
template <class T>
void FromJson(const JsonSource& json, std::optional<T>& value) {
  value.reset();
  if (!json.IsNull()) FromJson(json, value.emplace());
}

template <class T>
void ToJson(JsonWriter& json, const std::vector<T>& list) {
  json.BeginList();
  for (const T& element : list) ToJson(json, element);
  json.EndList();
}
template <class T>
void FromJson(const JsonSource& json, std::vector<T>& list) {
  list.clear();
  const size_t count = json.CountList();
  list.reserve(count);
  for (size_t i = 0; i < count; ++i) {
    T element{};
    FromJson(JsonSource(json, i), element);
    list.push_back(std::move(element));
  }
}

template <class Map>
void WriteMap(JsonWriter& json, const Map& map) {
  json.BeginObject();
  for (const auto& [key, value] : map) {
    json.Key(key);
    ToJson(json, value);
  }
  json.EndObject();
}
template <class Map>
void ReadMap(const JsonSource& json, Map& map) {
  map = Map();
  const size_t count = json.CountObject();
  for (size_t i = 0; i < count; ++i) FromJson(JsonSource(json, i), map[json.Value().Keys()[i]]);
}

template <class T>
void ToJson(JsonWriter& json, const std::map<std::string, T>& map) {
  WriteMap(json, map);
}
template <class T>
void FromJson(const JsonSource& json, std::map<std::string, T>& map) {
  ReadMap(json, map);
}
template <class T>
void ToJson(JsonWriter& json, const OrderedMap<T>& map) {
  WriteMap(json, map);
}
template <class T>
void FromJson(const JsonSource& json, OrderedMap<T>& map) {
  ReadMap(json, map);
}

template <class T>
std::string WriteJson(const T& record) {
  JsonWriter json;
  ToJson(json, record);
  return json.Take();
}

template <class T>
void ReadJson(const JsonValue& document, T& record) {
  const JsonSource json(document);
  // An empty place in a record is one thing, a whole document that is missing another.
  if (json.IsNull()) json.Fail("a document");
  T read = record;
  FromJson(json, read);
  record = std::move(read);
}
template <std::convertible_to<std::string_view> Text, class T>
void ReadJson(const Text& text, T& record) {
  ReadJson(JsonValue::Parse(text), record);
}
