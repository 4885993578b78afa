#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "framework/base/SingletonScriptableObject.h"
#include "shelf/systems/LogItem.h"

// Counts what the player does, by name. A counter is there from its first subscriber on.
class LogSystemSO : public SingletonScriptableObject<LogSystemSO> {
 public:
  std::map<std::string, LogItem, std::less<>> dicLogs;

  void Subscribe(const std::string& eventName, Callback<void(int64_t)> action);
  void Unsubscribe(std::string_view eventName, const Callback<void(int64_t)>& action);
  void LogEvent(std::string_view eventName, int64_t count);

  // For a log service: the base has none.
  virtual void LogPlay(const std::vector<std::pair<std::string, std::string>>&) {}
  virtual std::string GetUserInfoForLog(const std::string&) { return {}; }

 private:
  // Null, with an error in the log, when there is no such counter.
  LogItem* Find(std::string_view eventName);
};
