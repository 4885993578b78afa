// What players do, for whoever looks after the game.
#include <array>

#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "engine/system/Preferences.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"
#include "game/server/UsageLog.h"
#include "services/ads/AdvertisementOriginType.h"
#include "services/quests/QuestModel.h"
#include "tables/gacha/GachaType.h"
#include "tables/items/CurrencyType.h"
#include "town/TownModel.h"

namespace {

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

std::string FirebaseManager::GetDateStringForLog(Date date, bool withTime) {
  const Date korean = date.At(9 * 60);
  int64_t digits = korean.Year() * 10000 + korean.Month() * 100 + korean.Day();
  if (withTime)
    digits = digits * 1000000 + korean.Hour() * 10000 + korean.Minute() * 100 + korean.Second();
  return std::to_string(digits);
}

std::string FirebaseManager::GetDateStringNowForLog() {
  return GetDateStringForLog(DateTimeUtil::Now());
}

void FirebaseManager::LogToFirestore(std::string_view kind, std::string_view prefix,
                                     JsonValue record) {
  if (!usageLog) return;
  record.Set("create_date", DateTimeUtil::GetStringForDateTimeOffset(DateTimeUtil::Now()));
  record.Set("server", NowServerName());
  const std::string name = "log_" + std::string(kind);
  usageLog->Add((SystemManager::isDevBuild() ? "dev_" : "") + name + "/" + name + "/" +
                    std::string(prefix) + "_" + GetDateStringNowForLog(),
                std::move(record));
}

void FirebaseManager::LogCurrencyData(CurrencyType type, int64_t count, std::string_view root) {
  const bool isLogged =
      type == CurrencyType::Ruby || type == CurrencyType::Branch || type == CurrencyType::Mileage;
  if (!isLogged || !usageLog) return;
  LogToFirestore("currency", "Currency",
                 JsonValue::Object({{"user_id", GetUserId()},
                                    {"currency_id", EnumName(type)},
                                    {"currency_count", count},
                                    {"currency_state", root},
                                    {"total", CurrencyModel::GetCount(type)}}));
}

void FirebaseManager::LogItemData(std::string_view identifier, int64_t count,
                                  std::string_view root) {
  if (!usageLog) return;
  LogToFirestore("item", "item",
                 JsonValue::Object({{"user_id", GetUserId()},
                                    {"item_id", identifier},
                                    {"item_count", count},
                                    {"item_state", root},
                                    {"total", InventoryModel::GetMyItemCount(identifier)}}));
}

void FirebaseManager::LogIapData(JsonValue record) {
  if (!usageLog) return;
  record.Set("user_id", GetUserId());
  record.Set("email", GetUserEmail());
  record.Set("stage", StageModel::GetHighestStageLevel());
  record.Set("quest", QuestModel::GetMainQuestLevel());
  record.Set("os_type", GetOsString());
  LogToFirestore("iap", "iap", std::move(record));
}

void FirebaseManager::LogAfkData(const std::string& obtain, int64_t time, bool isAd) {
  if (!usageLog) return;
  LogToFirestore("idle", "idle",
                 JsonValue::Object({{"user_id", GetUserId()},
                                    {"worldtree_lv", TownModel::myWorldTreeLevel()},
                                    {"stage", StageModel::GetHighestStageLevel()},
                                    {"afk_reward_time", time},
                                    {"ad", isAd},
                                    {"obtain", obtain}}));
}

void FirebaseManager::LogGachaData(const std::string& obtain, GachaType gachaType,
                                   CurrencyType currencyType, int gachaCount, int64_t gachaLevel,
                                   int64_t exp) {
  LogToFirestore("gacha", "gacha",
                 JsonValue::Object({{"user_id", GetUserId()},
                                    {"gacha_type", EnumName(gachaType)},
                                    {"gacha_currency_type", EnumName(currencyType)},
                                    {"gacha_count", gachaCount},
                                    {"gacha_level", gachaLevel},
                                    {"gacha_level_exp", exp},
                                    {"obtain", obtain}}));
}

void FirebaseManager::LogPlayData(JsonValue record) {
  record.Set("user_id", GetUserId());
  LogToFirestore("play", "play", std::move(record));
}

void FirebaseManager::LogEvent(const std::string& identifer, int count) {
  LogToFirestore("event", "event",
                 JsonValue::Object(
                     {{"user_id", GetUserId()}, {"event_id", identifer}, {"event_count", count}}));
}

void FirebaseManager::LogEvent(std::string_view type, std::string_view key, JsonValue value) {
  if (usageLog && !SystemManager::isDevBuild())
    usageLog->Add("analytics/" + std::string(type),
                  JsonValue::Object({{std::string(key), std::move(value)}}));
}

void FirebaseManager::LogEvent(std::string_view msg, bool isForce) {
  if (usageLog && (isForce || !SystemManager::isDevBuild()))
    usageLog->Add("analytics/" + std::string(msg), JsonValue::Object());
}

void FirebaseManager::LogNewUserEvent(int idx) {
  if (usageLog && !SystemManager::isDevBuild() && IsFirst(idx))
    LogEvent("new_user", "new_user_action", newUserEventArray.at(idx));
}

void FirebaseManager::LogNewUserEventQuest(int questIdx) {
  constexpr int questSteps = 100;
  if (usageLog && !SystemManager::isDevBuild() && IsFirst(questIdx + questSteps))
    LogEvent("new_user", "new_user_action", newUserEventArray.back() + std::to_string(questIdx));
}

void FirebaseManager::LogEventAdvertisement(AdvertisementOriginType type) {
  const auto order = static_cast<size_t>(type);
  if (order < advertisementEventArray.size())
    LogEvent("advertisement", "advertisement_action", advertisementEventArray.at(order));
}

void FirebaseManager::LogStageEvent(int64_t stageIdx) {
  LogEvent("stage", "user_stage", "stage_" + std::to_string(stageIdx));
}
