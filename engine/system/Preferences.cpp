/*
 * Keeps small values by key in a map and writes them to one JSON file in the storage folder. The
 * first use of a key reads the file; from then on getters and setters work on the map alone.
 * Changes only set isChanged, and Save writes the whole map when that is set and no wait is
 * running.
 */
#include "engine/system/Preferences.h"

#include <cstdio>
#include <exception>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/system/Json.h"
#include "engine/system/Storage.h"

namespace {

// A full disk would otherwise be tried, and logged, every frame.
constexpr double secondsToNextTry = 10;

struct State {
  std::map<std::string, JsonValue> values;
  bool isRead = false;
  bool isChanged = false;
  double nextTry = 0;
};
PerRun<State> state;

std::string Path() { return StorageFolder() + "/preferences.json"; }

std::map<std::string, JsonValue>& Values() {
  if (state->isRead) return state->values;
  // Set before the read, so that a missing or damaged file is not tried again at each call.
  state->isRead = true;
  const std::string path = Path();
  try {
    if (const auto text = ReadFile(path)) ReadJson(*text, state->values);
  } catch (const std::exception& error) {
    // The player gets the usual settings; the old ones stay for whoever can mend them.
    Log::Error("the preferences are damaged and set aside: " + std::string(error.what()));
    // Gets a name not taken yet: .damaged, then .damaged2. The next Save then writes a new file
    // instead of replacing this one.
    std::rename(path.c_str(), NameAside(path).c_str());
  }
  return state->values;
}

const JsonValue& Get(std::string_view key) {
  static const JsonValue none;
  const auto found = Values().find(std::string(key));
  return found == state->values.end() ? none : found->second;
}

void Set(std::string_view key, JsonValue value) {
  JsonValue& kept = Values()[std::string(key)];
  // Setting an equal value again causes no write.
  if (kept == value) return;
  kept = std::move(value);
  state->isChanged = true;
}

}  // namespace

bool Preferences::Has(std::string_view key) { return Values().contains(std::string(key)); }

void Preferences::Delete(std::string_view key) {
  if (Values().erase(std::string(key)) > 0) state->isChanged = true;
}

void Preferences::DeleteAll() {
  // Values reads the file first if need be; otherwise a later first read would bring the old keys
  // back.
  Values().clear();
  state->isChanged = true;
}

int32_t Preferences::GetInt(std::string_view key, int32_t fallback) {
  return Get(key).ToInt(fallback);
}
float Preferences::GetFloat(std::string_view key, float fallback) {
  return Get(key).As<float>().value_or(fallback);
}
std::string Preferences::GetText(std::string_view key, std::string_view fallback) {
  return Get(key).ToString(fallback);
}

void Preferences::SetInt(std::string_view key, int32_t value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { Set(key, value); }

void Preferences::Save() {
  if (!state->isChanged || Time::Real() < state->nextTry) return;
  // A failure at second 50 leaves isChanged set and nextTry at 60; changes made meanwhile are
  // saved with that try.
  state->isChanged = !ReplaceFile(Path(), WriteJson(state->values));
  state->nextTry = state->isChanged ? Time::Real() + secondsToNextTry : 0;
}

void Preferences::Finish() {
  // Lifts the wait after a failed try, which would make Save return at once.
  state->nextTry = 0;
  Save();
}
