#pragma once

#include <string>
#include <string_view>
#include <vector>

enum class LogLevel { Debug, Info, Warning, Error };

// The platform log: what players never see and the next engineer reads first.
class Log {
 public:
  static void Debug(std::string_view line) { Write(LogLevel::Debug, line); }
  static void Info(std::string_view line) { Write(LogLevel::Info, line); }
  static void Warning(std::string_view line) { Write(LogLevel::Warning, line); }
  static void Error(std::string_view line) { Write(LogLevel::Error, line); }
  // May be called from any thread.
  static void Write(LogLevel level, std::string_view line);

  // Lines below this level are dropped.
  static void SetLevel(LogLevel lowest);
};

// Keeps what is logged while it lives, and keeps it out of the platform log, so that a test can
// provoke an error and look at its words.
class LogCapture {
 public:
  struct Line {
    LogLevel level;
    std::string text;
  };

  LogCapture();
  ~LogCapture();
  LogCapture(const LogCapture&) = delete;
  LogCapture& operator=(const LogCapture&) = delete;

  std::vector<Line> Lines() const;
  // How many lines of that level contain the text.
  int Count(LogLevel level, std::string_view text = {}) const;
  bool Has(LogLevel level, std::string_view text) const { return Count(level, text) > 0; }

 private:
  friend class Log;
  std::vector<Line> lines;
  LogCapture* outer;
};
