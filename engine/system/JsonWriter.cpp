/*
 * Builds a JSON text by appending to one string and remembers nothing else about its place in the
 * document. Values and opening brackets go through Separate, which reads the last character to
 * decide on a comma; closing brackets are simply added. The caller must therefore pair its
 * brackets and give a Key before each value of an object.
 */
#include "engine/system/JsonWriter.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/TextValue.h"
#include "engine/system/JsonValue.h"

namespace {

bool IsPlain(std::string_view text) {
  for (const char letter : text)
    if (letter < ' ' || letter > '~' || letter == '"' || letter == '\\') return false;
  return true;
}

// Minus zero gets a point, since a reader may take -0 for a whole number and lose its sign.
template <class T>
void WriteReal(JsonWriter& json, T value) {
  if (!std::isfinite(value))
    json.Text(std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity");
  else if (value == 0)
    json.Raw(std::signbit(value) ? "-0.0" : "0");
  else
    json.Raw(ToText(value));
}

}  // namespace

void JsonWriter::Separate() {
  // After '[' comes 1 without a comma, then ',' and 2. A text ends in a quote, so a bracket or
  // colon inside it is not mistaken for one of these.
  if (!text.empty() && text.back() != '{' && text.back() != '[' && text.back() != ':') text += ',';
}

void JsonWriter::Begin(char bracket) {
  Separate();
  text += bracket;
}

void JsonWriter::Raw(std::string_view json) {
  Separate();
  text += json;
}

void JsonWriter::Key(std::string_view key) {
  Text(key);
  text += ':';
}

void JsonWriter::Text(std::string_view value) {
  Separate();
  if (IsPlain(value)) {
    text += '"';
    text += value;
    text += '"';
  } else {
    // Broken letters are replaced: left in, they would make the whole document unreadable.
    using nlohmann::json;
    text += json(value).dump(-1, ' ', false, json::error_handler_t::replace);
  }
}

void JsonWriter::Number(int64_t value) { Raw(ToText(value)); }
void JsonWriter::Number(uint64_t value) { Raw(ToText(value)); }
void JsonWriter::Number(float value) { WriteReal(*this, value); }
void JsonWriter::Number(double value) { WriteReal(*this, value); }

void JsonWriter::Value(const JsonValue& value) {
  switch (value.GetKind()) {
    case JsonValue::Kind::Null:
      return Null();
    case JsonValue::Kind::Bool:
      return Bool(value.ToBool());
    case JsonValue::Kind::Number:
      return Raw(value.NumberText());
    case JsonValue::Kind::Text:
      return Text(value.ToString());
    case JsonValue::Kind::List:
      BeginList();
      for (const JsonValue& item : value) Value(item);
      return EndList();
    case JsonValue::Kind::Object:
      BeginObject();
      for (size_t i = 0; i < value.size(); ++i) {
        Key(value.Keys()[i]);
        Value(value[i]);
      }
      return EndObject();
  }
}
