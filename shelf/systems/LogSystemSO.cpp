/*
 * Keeps the counters by name and passes each call to the right one. Subscribe makes a counter; the
 * other calls only look it up.
 */
#include "shelf/systems/LogSystemSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(LogSystemSO)

void LogSystemSO::Subscribe(const std::string& eventName, Callback<void(int64_t)> action) {
  // try_emplace leaves an existing counter alone, so a later subscriber joins it with its total.
  dicLogs.try_emplace(eventName, eventName).first->second.Subscribe(std::move(action));
}

void LogSystemSO::Unsubscribe(std::string_view eventName, const Callback<void(int64_t)>& action) {
  // The counter stays, even without subscribers, and goes on counting.
  if (LogItem* item = Find(eventName)) item->Unsubscribe(action);
}

void LogSystemSO::LogEvent(std::string_view eventName, int64_t count) {
  if (LogItem* item = Find(eventName)) item->AddCount(count);
}

LogItem* LogSystemSO::Find(std::string_view eventName) {
  const auto found = dicLogs.find(eventName);
  if (found != dicLogs.end()) return &found->second;
  Log::Error("no event \"" + std::string(eventName) + "\" is counted");
  return nullptr;
}
