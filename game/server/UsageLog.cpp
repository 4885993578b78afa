#include "game/server/UsageLog.h"

#include "engine/core/Time.h"
#include "game/server/FirebaseManager.h"

namespace {

constexpr double secondsBetweenLetters = 20;
constexpr size_t mostEntries = 200;

}  // namespace

void UsageLog::Add(std::string path, JsonValue entry) {
  entries.Add(JsonValue::Object({{"path", std::move(path)}, {"entry", std::move(entry)}}));
  if (entries.size() >= mostEntries) Send();
}

void UsageLog::OnUpdate() {
  if (Time::Real() < nextTime) return;
  nextTime = Time::Real() + secondsBetweenLetters;
  Send();
}

void UsageLog::Send() {
  if (entries.size() == 0 || server.GetUserId().empty()) return;
  server.Send("writeLogs",
              JsonValue::Object({{"entries", std::exchange(entries, JsonValue::List())}}));
}
