#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// A text that is no JSON, or holds something else than was asked for.
class JsonError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Any JSON value, for documents whose form is somebody else's. Reading never fails: what is not
// there is null, all the way down, and a getter gives its fallback for a value of another kind.
//
//   answer["user"]["level"].ToInt(1)
class JsonValue {
 public:
  enum class Kind : uint8_t { Null, Bool, Number, Text, List, Object };
  using Member = std::pair<std::string, JsonValue>;

  JsonValue() = default;
  JsonValue(std::string text) : kind(Kind::Text), text(std::move(text)) {}
  JsonValue(std::string_view text) : JsonValue(std::string(text)) {}
  JsonValue(const char* text) : JsonValue(std::string(text)) {}
  template <class T>
  requires std::is_arithmetic_v<T> JsonValue(T value) {
    if constexpr (std::same_as<T, bool>)
      kind = Kind::Bool, text = value ? "true" : "false";
    else if constexpr (std::floating_point<T>)
      SetNumber(static_cast<double>(value));
    else if constexpr (std::unsigned_integral<T>)
      SetNumber(static_cast<uint64_t>(value));
    else
      SetNumber(static_cast<int64_t>(value));
  }
  static JsonValue List(std::vector<JsonValue> items = {});
  static JsonValue Object(std::initializer_list<Member> members = {});

  // Throws JsonError, also for a text with more values than that: each takes far more memory than it
  // has letters.
  static JsonValue Parse(std::string_view text, size_t mostValues = SIZE_MAX);
  std::string ToText() const;

  Kind GetKind() const { return kind; }
  bool IsNull() const { return kind == Kind::Null; }

  int32_t ToInt(int32_t fallback = 0) const { return As<int32_t>().value_or(fallback); }
  int64_t ToInt64(int64_t fallback = 0) const { return As<int64_t>().value_or(fallback); }
  double ToDouble(double fallback = 0) const { return As<double>().value_or(fallback); }
  bool ToBool(bool fallback = false) const {
    return kind == Kind::Bool ? text == "true" : fallback;
  }
  std::string ToString(std::string_view fallback = {}) const {
    return std::string(kind == Kind::Text ? std::string_view(text) : fallback);
  }
  // A number as it is written; empty for all else.
  std::string_view NumberText() const {
    return kind == Kind::Number ? std::string_view(text) : std::string_view();
  }
  // A number, if that type holds it exactly (or as nearly as its digits go).
  template <class T>
  std::optional<T> As() const;

  const JsonValue& operator[](std::string_view key) const;
  const JsonValue& operator[](size_t index) const;
  bool Has(std::string_view key) const { return Find(key) < items.size(); }
  // A list's elements or an object's values, in the order written.
  size_t size() const { return items.size(); }
  auto begin() const { return items.begin(); }
  auto end() const { return items.end(); }
  // An object's keys, in the same order.
  const std::vector<std::string>& Keys() const { return keys; }

  // Makes it an object if it is none.
  void Set(std::string_view key, JsonValue value);
  // Makes it a list if it is none.
  void Add(JsonValue value);

  bool operator==(const JsonValue&) const = default;

 private:
  friend class JsonBuilder;

  void SetNumber(int64_t number);
  void SetNumber(uint64_t number);
  void SetNumber(double number);
  size_t Find(std::string_view key) const;

  Kind kind = Kind::Null;
  // Numbers stay as they are written, so none loses a digit on its way through.
  std::string text;
  std::vector<JsonValue> items;
  std::vector<std::string> keys;
};
