/*
 * Holds the parts of record reading that need no template: finding a field's member, naming the
 * spot of an error, and the forms of flags, texts, big integers and raw values. Each JsonSource
 * points to the one around it, and Path follows that chain only when Fail builds its message.
 */
#include "engine/system/Json.h"

#include <strings.h>

#include <algorithm>

#include "engine/system/BigInteger.h"

namespace {

bool IsSame(std::string_view a, std::string_view b) {
  return a.size() == b.size() && strncasecmp(a.data(), b.data(), a.size()) == 0;
}

std::string Describe(const JsonValue& value) {
  constexpr size_t longest = 40;
  if (value.GetKind() == JsonValue::Kind::Object) return "an object";
  if (value.GetKind() == JsonValue::Kind::List) return "a list";
  std::string text = value.ToText();
  if (text.size() > longest) text = text.substr(0, longest) + "...";
  return text;
}

}  // namespace

// An exact match anywhere wins over one in another letter case. A missing field leaves place
// alone: with keys a and c, looking for b keeps it at 1, where c is then found at once.
size_t JsonSource::FindField(std::string_view name, size_t& place) const {
  const auto& keys = value.Keys();
  if (place < keys.size() && keys[place] == name) return place++;
  auto found = std::find(keys.begin(), keys.end(), name);
  if (found == keys.end())
    found = std::find_if(keys.begin(), keys.end(),
                         [&](const std::string& key) { return IsSame(key, name); });
  if (found != keys.end()) place = found - keys.begin() + 1;
  return found - keys.begin();
}

std::vector<JsonValue::Member> JsonSource::FindOthers(
    const std::vector<std::string_view>& names) const {
  std::vector<JsonValue::Member> others;
  for (size_t i = 0; i < value.size(); ++i) {
    const std::string& key = value.Keys()[i];
    // Ignores case as FindField does, so a key that could fill a field is not also listed as
    // unknown.
    const auto isFor = [&](std::string_view name) { return IsSame(key, name); };
    if (std::none_of(names.begin(), names.end(), isFor)) others.emplace_back(key, value[i]);
  }
  return others;
}

size_t JsonSource::Count(JsonValue::Kind kind, std::string_view expected) const {
  // Null passes for either kind and counts as empty.
  if (!IsNull() && value.GetKind() != kind) Fail(expected);
  return value.size();
}

std::string JsonSource::Path() const {
  if (!outer) return {};
  const std::string path = outer->Path();
  const auto& keys = outer->value.Keys();
  // A list has no keys, which tells it from an object here. The parts join up as in
  // "items[2].name".
  if (keys.empty()) return path + '[' + std::to_string(index) + ']';
  return path.empty() ? keys[index] : path + '.' + keys[index];
}

void JsonSource::Fail(std::string_view expected) const {
  std::string words = Path();
  if (!words.empty()) words += ": ";
  throw JsonError(words.append("expected ").append(expected).append(", found ") + Describe(value));
}

void JsonSource::FailNumber() const {
  // A number of the wrong size or with a fraction gets its own words, such as 300 for an unsigned
  // char.
  const bool isNumber = value.GetKind() == JsonValue::Kind::Number;
  Fail(isNumber ? "a number that the field can hold" : "a number");
}

// Null is refused here, unlike for a text.
void FromJson(const JsonSource& json, bool& value) {
  if (json.Value().GetKind() != JsonValue::Kind::Bool) json.Fail("true or false");
  value = json.Value().ToBool();
}

void ToJson(JsonWriter& json, const std::string& value) { json.Text(value); }

void FromJson(const JsonSource& json, std::string& value) {
  if (!json.IsNull() && json.Value().GetKind() != JsonValue::Kind::Text) json.Fail("a text");
  value = json.Value().ToString();
}

void ToJson(JsonWriter& json, const BigInteger& value) { json.Text(value.ToString()); }

void FromJson(const JsonSource& json, BigInteger& value) {
  const JsonValue& source = json.Value();
  // Takes the digits from a text or from a plain number. Other kinds give an empty text, which
  // means zero for null and "" but fails for true or a list.
  const std::string text = source.ToString(source.NumberText());
  const auto number = text.empty() ? BigInteger() : BigInteger::Parse(text);
  const bool isEmpty = json.IsNull() || source.GetKind() == JsonValue::Kind::Text;
  if (!number || (text.empty() && !isEmpty)) json.Fail("a whole number");
  value = *number;
}

void ToJson(JsonWriter& json, const JsonValue& value) { json.Value(value); }
void FromJson(const JsonSource& json, JsonValue& value) { value = json.Value(); }
