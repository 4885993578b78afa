#pragma once

#include <string>
#include <string_view>

#include "engine/system/JsonValue.h"
#include "framework/time/Date.h"

class FirebaseManager;

enum class AdvertisementOriginType : int;
enum class CurrencyType : int;
enum class GachaType : int;
enum class RubyLogType : int;

// What players do, for whoever looks after the game: a few times a minute in one letter. What does
// not arrive is lost, and before the service has started nothing is written down.
class UsageLog {
 public:
  // Write down what the player got or paid, and why. Of currencies only rubies, branches and
  // mileage.
  void LogCurrencyData(CurrencyType type, int64_t count, std::string_view root);
  void LogItemData(std::string_view identifier, int64_t count, std::string_view root);
  // A purchase: "product_id", "price", "order_id" and the main "quest" that he was at.
  void LogIapData(JsonValue record);
  // A claim of what was earned while the player was away, and for how many seconds.
  void LogAfkData(const std::string& obtain, int64_t time, bool isAd);
  // What a draw gave, what paid for it, and how far the player had come with that kind.
  void LogGachaData(const std::string& obtain, GachaType gachaType, CurrencyType currencyType,
                    int gachaCount, int64_t gachaLevel, int64_t exp);
  // A battle, as StageModel describes it.
  void LogPlayData(JsonValue record);
  // A reward of an event.
  void LogEvent(const std::string& identifer, int count);

  // For the statistics. Builds for developers send none.
  void LogEvent(std::string_view type, std::string_view key, JsonValue value);
  void LogEvent(std::string_view msg, bool isForce);
  // How far new players come: one of the first steps, and a main quest that was claimed. Once on a
  // device.
  static constexpr int gameStarted = 1, openingSeen = 2;
  void LogNewUserEvent(int idx);
  void LogNewUserEventQuest(int questIdx);
  void LogEventAdvertisement(AdvertisementOriginType type);
  void LogStageEvent(int64_t stageIdx);
  // In Korea, "20261223" or "20261223183005".
  static std::string GetDateStringForLog(Date date, bool withTime = false);
  static std::string GetDateStringNowForLog();
  // Rubies have no log of their own.
  void LogRubyData(int64_t, RubyLogType) {}

 protected:
  explicit UsageLog(FirebaseManager& server) : server(server) {}
  // Once a frame.
  void UpdateLogs();
  void SendLogs();

 private:
  void LogToFirestore(std::string_view kind, std::string_view prefix, JsonValue record);
  // The path names where the entry belongs: "log_item/log_item/item_20261223".
  void Add(std::string path, JsonValue entry);

  FirebaseManager& server;
  JsonValue entries = JsonValue::List();
  double nextTime = 0;
};
