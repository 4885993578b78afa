#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>

namespace {

std::mutex mutex;
LogLevel lowestLevel = LogLevel::Info;
LogCapture* innermost = nullptr;

const char* Label(LogLevel level) {
  switch (level) {
    case LogLevel::Debug:
      return "debug";
    case LogLevel::Info:
      return "info";
    case LogLevel::Warning:
      return "warning";
    case LogLevel::Error:
      return "error";
  }
  return "?";
}

}  // namespace

void Log::Write(LogLevel level, std::string_view line) {
  std::lock_guard lock(mutex);
  if (innermost) {
    innermost->lines.push_back({level, std::string(line)});
    return;
  }
  if (level < lowestLevel) return;
  std::fprintf(stderr, "%s: %.*s\n", Label(level), static_cast<int>(line.size()), line.data());
}

void Log::SetLevel(LogLevel lowest) {
  std::lock_guard lock(mutex);
  lowestLevel = lowest;
}

LogCapture::LogCapture() {
  std::lock_guard lock(mutex);
  outer = innermost;
  innermost = this;
}

LogCapture::~LogCapture() {
  std::lock_guard lock(mutex);
  innermost = outer;
}

std::vector<LogCapture::Line> LogCapture::Lines() const {
  std::lock_guard lock(mutex);
  return lines;
}

int LogCapture::Count(LogLevel level, std::string_view text) const {
  std::lock_guard lock(mutex);
  return static_cast<int>(std::count_if(lines.begin(), lines.end(), [&](const Line& line) {
    return line.level == level && line.text.find(text) != std::string::npos;
  }));
}
