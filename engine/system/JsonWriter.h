#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

class JsonValue;

// Writes a JSON text piece by piece, without blanks; the commas come by themselves.
class JsonWriter {
 public:
  void BeginObject() { Begin('{'); }
  void Key(std::string_view key);
  void EndObject() { text += '}'; }
  void BeginList() { Begin('['); }
  void EndList() { text += ']'; }

  void Null() { Raw("null"); }
  void Bool(bool value) { Raw(value ? "true" : "false"); }
  void Text(std::string_view value);
  void Number(int64_t value);
  void Number(uint64_t value);
  // JSON has no infinite numbers; they are written as texts and read back from these.
  void Number(float value);
  void Number(double value);
  void Value(const JsonValue& value);
  // What is JSON already.
  void Raw(std::string_view json);

  std::string Take() { return std::move(text); }

 private:
  void Begin(char bracket);
  void Separate();

  std::string text;
};
