#include "game/server/UsageLog.h"

#include <array>

#include "engine/core/Time.h"
#include "engine/system/Preferences.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedBuilding.h"
#include "game/save/parts/SavedStage.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"
#include "tables/gacha/GachaType.h"
#include "tables/items/CurrencyType.h"

namespace {

constexpr double secondsBetweenLetters = 20;
constexpr size_t mostEntries = 200;

constexpr std::array newUserEventArray{"CI", "타이틀", "스토리", "메인업적"};
constexpr std::array advertisementEventArray{
    "방치보상",      "소환-장비",       "소환-장신구",   "소환-스킬",     "소환-정령석",
    "버프-공격력",   "버프-체력",       "버프-쿨타임",   "던전목록-루비", "던전목록-장비",
    "던전목록-동료", "던전목록-정령석", "던전목록-보물", "던전팝업-루비", "던전팝업-장비",
    "던전팝업-동료", "던전팝업-정령석", "던전팝업-보물", "일일퀘스트",    "상점",
    "세계수"};

// Whether this is the first time on this device; it is the last, too.
bool IsFirst(int step) {
  const std::string key = "new_user" + std::to_string(step);
  if (Preferences::GetInt(key) != 0) return false;
  Preferences::SetInt(key, 1);
  return true;
}

}  // namespace

void UsageLog::Add(std::string path, JsonValue entry) {
  entries.Add(JsonValue::Object({{"path", std::move(path)}, {"entry", std::move(entry)}}));
  if (entries.size() >= mostEntries) SendLogs();
}

void UsageLog::UpdateLogs() {
  if (Time::Real() < nextTime) return;
  nextTime = Time::Real() + secondsBetweenLetters;
  SendLogs();
}

void UsageLog::SendLogs() {
  if (entries.size() == 0 || server.GetUserId().empty()) return;
  server.Send("writeLogs",
              JsonValue::Object({{"entries", std::exchange(entries, JsonValue::List())}}));
}

std::string UsageLog::GetDateStringForLog(Date date, bool withTime) {
  const Date korean = date.At(9 * 60);
  int64_t digits = korean.Year() * 10000 + korean.Month() * 100 + korean.Day();
  if (withTime)
    digits = digits * 1000000 + korean.Hour() * 10000 + korean.Minute() * 100 + korean.Second();
  return std::to_string(digits);
}

std::string UsageLog::GetDateStringNowForLog() { return GetDateStringForLog(DateTimeUtil::Now()); }

void UsageLog::LogToFirestore(std::string_view kind, std::string_view prefix, JsonValue record) {
  if (!server.isFunctionInited) return;
  record.Set("create_date", DateTimeUtil::GetStringForDateTimeOffset(DateTimeUtil::Now()));
  record.Set("server", server.NowServerName());
  const std::string name = "log_" + std::string(kind);
  Add((SystemManager::isDevBuild() ? "dev_" : "") + name + "/" + name + "/" + std::string(prefix) +
          "_" + GetDateStringNowForLog(),
      std::move(record));
}

void UsageLog::LogCurrencyData(CurrencyType type, int64_t count, std::string_view root) {
  const bool isLogged =
      type == CurrencyType::Ruby || type == CurrencyType::Branch || type == CurrencyType::Mileage;
  if (!isLogged || !server.isFunctionInited) return;
  LogToFirestore("currency", "Currency",
                 JsonValue::Object({{"user_id", server.GetUserId()},
                                    {"currency_id", EnumName(type)},
                                    {"currency_count", count},
                                    {"currency_state", root},
                                    {"total", CurrencyModel::GetCount(type)}}));
}

void UsageLog::LogItemData(std::string_view identifier, int64_t count, std::string_view root) {
  if (!server.isFunctionInited) return;
  LogToFirestore("item", "item",
                 JsonValue::Object({{"user_id", server.GetUserId()},
                                    {"item_id", identifier},
                                    {"item_count", count},
                                    {"item_state", root},
                                    {"total", InventoryModel::GetMyItemCount(identifier)}}));
}

void UsageLog::LogIapData(JsonValue record) {
  if (!server.isFunctionInited) return;
  record.Set("user_id", server.GetUserId());
  record.Set("email", server.GetUserEmail());
  record.Set("stage", SavedStage::Instance().GetHighestStage());
  record.Set("os_type", server.GetOsString());
  LogToFirestore("iap", "iap", std::move(record));
}

void UsageLog::LogAfkData(const std::string& obtain, int64_t time, bool isAd) {
  if (!server.isFunctionInited) return;
  LogToFirestore("idle", "idle",
                 JsonValue::Object({{"user_id", server.GetUserId()},
                                    {"worldtree_lv", SavedBuilding::Instance().worldTree->value},
                                    {"stage", SavedStage::Instance().GetHighestStage()},
                                    {"afk_reward_time", time},
                                    {"ad", isAd},
                                    {"obtain", obtain}}));
}

void UsageLog::LogGachaData(const std::string& obtain, GachaType gachaType,
                            CurrencyType currencyType, int gachaCount, int64_t gachaLevel,
                            int64_t exp) {
  LogToFirestore("gacha", "gacha",
                 JsonValue::Object({{"user_id", server.GetUserId()},
                                    {"gacha_type", EnumName(gachaType)},
                                    {"gacha_currency_type", EnumName(currencyType)},
                                    {"gacha_count", gachaCount},
                                    {"gacha_level", gachaLevel},
                                    {"gacha_level_exp", exp},
                                    {"obtain", obtain}}));
}

void UsageLog::LogPlayData(JsonValue record) {
  record.Set("user_id", server.GetUserId());
  LogToFirestore("play", "play", std::move(record));
}

void UsageLog::LogEvent(const std::string& identifer, int count) {
  LogToFirestore(
      "event", "event",
      JsonValue::Object(
          {{"user_id", server.GetUserId()}, {"event_id", identifer}, {"event_count", count}}));
}

void UsageLog::LogEvent(std::string_view type, std::string_view key, JsonValue value) {
  if (server.isFunctionInited && !SystemManager::isDevBuild())
    Add("analytics/" + std::string(type),
        JsonValue::Object({{std::string(key), std::move(value)}}));
}

void UsageLog::LogEvent(std::string_view msg, bool isForce) {
  if (server.isFunctionInited && (isForce || !SystemManager::isDevBuild()))
    Add("analytics/" + std::string(msg), JsonValue::Object());
}

void UsageLog::LogNewUserEvent(int idx) {
  if (server.isFunctionInited && !SystemManager::isDevBuild() && IsFirst(idx))
    LogEvent("new_user", "new_user_action", newUserEventArray.at(idx));
}

void UsageLog::LogNewUserEventQuest(int questIdx) {
  constexpr int questSteps = 100;
  if (server.isFunctionInited && !SystemManager::isDevBuild() && IsFirst(questIdx + questSteps))
    LogEvent("new_user", "new_user_action", newUserEventArray.back() + std::to_string(questIdx));
}

void UsageLog::LogEventAdvertisement(AdvertisementOriginType type) {
  const auto order = static_cast<size_t>(type);
  if (order < advertisementEventArray.size())
    LogEvent("advertisement", "advertisement_action", advertisementEventArray.at(order));
}

void UsageLog::LogStageEvent(int64_t stageIdx) {
  LogEvent("stage", "user_stage", "stage_" + std::to_string(stageIdx));
}
