/*
 * Builds, reads and changes JSON values. Parse lets the nlohmann parser report each piece to
 * JsonBuilder, which puts the tree together and throws JsonError on bad input or when a limit is
 * passed. Numbers stay as text until As converts them to the type asked for. In an object, keys
 * and items run side by side by index, so whatever adds to one has to add to the other.
 */
#include "engine/system/JsonValue.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/TextValue.h"
#include "engine/system/JsonWriter.h"

namespace {

// Both index operators return a reference to this when they find nothing, which is why lookups can
// be chained.
const JsonValue null;

// Deeper than any honest document, and shallow enough for whoever walks down it.
constexpr size_t deepest = 200;

}  // namespace

// Puts a document together from what the parser reports.
class JsonBuilder : public nlohmann::json_sax<nlohmann::json> {
 public:
  explicit JsonBuilder(size_t mostValues) : valuesLeft(mostValues) {}
  JsonValue document;

  bool null() override { return Put({}); }
  bool boolean(bool value) override { return Put(value); }
  bool number_integer(int64_t value) override { return Put(value); }
  bool number_unsigned(uint64_t value) override { return Put(value); }
  // Keeps the written text and ignores the double. The parser also reports whole numbers too large
  // for 64 bits here, so their digits survive.
  bool number_float(double, const std::string& text) override {
    JsonValue number;
    number.kind = JsonValue::Kind::Number;
    number.text = text;
    return Put(std::move(number));
  }
  bool string(std::string& value) override { return Put(std::move(value)); }
  // JSON text has no binary values; false would stop the parser.
  bool binary(binary_t&) override { return false; }

  bool start_object(size_t) override { return Open(JsonValue::Object()); }
  // keys is one longer than items until Put brings the value. A key that comes twice is kept
  // twice, and Find gives the first.
  bool key(std::string& key) override {
    open.back()->keys.push_back(std::move(key));
    return true;
  }
  bool end_object() override { return Close(); }
  bool start_array(size_t) override { return Open(JsonValue::List()); }
  bool end_array() override { return Close(); }

  bool parse_error(size_t, const std::string&, const nlohmann::json::exception& error) override {
    const std::string_view words = error.what();
    // Cuts the library's tag off the message: "[json.exception.parse_error.101] parse error"
    // becomes "parse error".
    throw JsonError(std::string(words.substr(words.find(']') + 2)));
  }

 private:
  bool Put(JsonValue value) {
    // Lists and objects count as values too, keys do not. With a limit of 2, the third value
    // throws.
    if (valuesLeft-- == 0) throw JsonError("a document with too many values");
    if (open.empty())
      document = std::move(value);
    else
      open.back()->items.push_back(std::move(value));
    return true;
  }
  bool Open(JsonValue value) {
    if (open.size() == deepest) throw JsonError("a document with too many levels");
    // The value has to be in its final place before its address is taken, because open points at
    // the stored one and later values go into that.
    Put(std::move(value));
    open.push_back(open.empty() ? &document : &open.back()->items.back());
    return true;
  }
  bool Close() {
    open.pop_back();
    return true;
  }

  size_t valuesLeft;
  // The lists and objects around the next value. Each is the last of the one before, which grows
  // only when it is closed, so none of them moves.
  std::vector<JsonValue*> open;
};

JsonValue JsonValue::Parse(std::string_view text, size_t mostValues) {
  JsonBuilder builder(mostValues);
  // The returned flag is not needed, since errors leave by exception.
  nlohmann::json::sax_parse(text, &builder);
  return std::move(builder.document);
}

std::string JsonValue::ToText() const {
  JsonWriter writer;
  writer.Value(*this);
  return writer.Take();
}

JsonValue JsonValue::List(std::vector<JsonValue> items) {
  JsonValue list;
  list.kind = Kind::List;
  list.items = std::move(items);
  return list;
}

JsonValue JsonValue::Object(std::initializer_list<Member> members) {
  JsonValue object;
  object.kind = Kind::Object;
  // Through Set, a repeated key replaces the earlier value, unlike in a parsed document.
  for (const auto& [key, value] : members) object.Set(key, value);
  return object;
}

void JsonValue::SetNumber(int64_t number) {
  kind = Kind::Number;
  // The colons reach the free function, which the member of the same name hides.
  text = ::ToText(number);
}

void JsonValue::SetNumber(uint64_t number) {
  kind = Kind::Number;
  text = ::ToText(number);
}

void JsonValue::SetNumber(double number) {
  // JSON has no number for infinity or NaN, so these are kept as a text, which As accepts for
  // floating types.
  kind = std::isfinite(number) ? Kind::Number : Kind::Text;
  text = ::ToText(number);
}

template <class T>
std::optional<T> JsonValue::As() const {
  T number;
  if constexpr (std::floating_point<T>) {
    if (kind == Kind::Number) return FromText(text, number) ? std::optional(number) : std::nullopt;
    if (kind != Kind::Text) return std::nullopt;
    // A text counts only for what cannot be written as a number.
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, number);
    // The whole text must be used up and the result must not be finite, so a text "1.5" is
    // refused.
    const bool isEndless = result.ec == std::errc() && result.ptr == end && !std::isfinite(number);
    return isEndless ? std::optional(number) : std::nullopt;
  } else {
    if (kind != Kind::Number) return std::nullopt;
    if (FromText(text, number)) return number;
    // Other writers put a whole number as 3.0 or 3e5.
    const auto real = As<double>();
    // Up to 2 to the power of 53 a double holds each whole number exactly, and the bound also
    // keeps the cast in range. 3e5 gives 300000, while 3.5 differs from its cast 3 and is refused.
    if (!real || std::abs(*real) > 0x1p53 || *real != static_cast<int64_t>(*real))
      return std::nullopt;
    const auto whole = static_cast<int64_t>(*real);
    return std::in_range<T>(whole) ? std::optional<T>(whole) : std::nullopt;
  }
}
// The body of As is only in this file, so a type has to be listed here to link. long and long long
// both are, as int64_t may be either.
template std::optional<signed char> JsonValue::As() const;
template std::optional<short> JsonValue::As() const;
template std::optional<int> JsonValue::As() const;
template std::optional<long> JsonValue::As() const;
template std::optional<long long> JsonValue::As() const;
template std::optional<unsigned char> JsonValue::As() const;
template std::optional<unsigned short> JsonValue::As() const;
template std::optional<unsigned> JsonValue::As() const;
template std::optional<unsigned long> JsonValue::As() const;
template std::optional<unsigned long long> JsonValue::As() const;
template std::optional<float> JsonValue::As() const;
template std::optional<double> JsonValue::As() const;

size_t JsonValue::Find(std::string_view key) const {
  return std::find(keys.begin(), keys.end(), key) - keys.begin();
}

const JsonValue& JsonValue::operator[](std::string_view key) const {
  // A list has no keys, so Find would return 0 and pick its first element. For an object, a
  // missing key gives the index past the end and so null.
  return kind == Kind::Object ? (*this)[Find(key)] : null;
}

const JsonValue& JsonValue::operator[](size_t index) const {
  return index < items.size() ? items[index] : null;
}

void JsonValue::Set(std::string_view key, JsonValue value) {
  // Whatever another kind held is lost.
  if (kind != Kind::Object) *this = Object();
  const size_t place = Find(key);
  // An existing key keeps its place in the order.
  if (place < items.size()) {
    items[place] = std::move(value);
  } else {
    keys.emplace_back(key);
    items.push_back(std::move(value));
  }
}

void JsonValue::Add(JsonValue value) {
  if (kind != Kind::List) *this = List();
  items.push_back(std::move(value));
}
