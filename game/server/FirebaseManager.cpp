#include "game/server/FirebaseManager.h"

#include "engine/core/Log.h"

void FirebaseManager::InitFirebase() { NotBuiltYet("FirebaseManager::InitFirebase"); }

std::string FirebaseManager::GetUserId() {
  NotBuiltYet("FirebaseManager::GetUserId");
  return {};
}

void FirebaseManager::SaveUserInfo(SaveType, const std::string&, Callback<void()> onFailed) {
  NotBuiltYet("FirebaseManager::SaveUserInfo");
  onFailed();
}

void FirebaseManager::fun_checkNickname(const std::string&, Callback<void(bool)> onReply) {
  NotBuiltYet("FirebaseManager::fun_checkNickname");
  onReply(true);
}

void FirebaseManager::SetNicknameInServer(const std::string&) {
  NotBuiltYet("FirebaseManager::SetNicknameInServer");
}

void FirebaseManager::LogCurrencyData(CurrencyType, int64_t, std::string_view) {
  NotBuiltYet("FirebaseManager::LogCurrencyData");
}

void FirebaseManager::LogItemData(std::string_view, int64_t, std::string_view) {
  NotBuiltYet("FirebaseManager::LogItemData");
}

void FirebaseManager::LogGachaData(const std::string&, GachaType, CurrencyType, int, int64_t,
                                   int64_t) {
  NotBuiltYet("FirebaseManager::LogGachaData");
}

void FirebaseManager::LogPlayData(const JsonValue&) { NotBuiltYet("FirebaseManager::LogPlayData"); }
void FirebaseManager::LogStageEvent(int64_t) { NotBuiltYet("FirebaseManager::LogStageEvent"); }

void FirebaseManager::fun_getMyStageRanking(Callback<void()>) {
  NotBuiltYet("FirebaseManager::fun_getMyStageRanking");
}

void FirebaseManager::LogAfkData(const std::string&, int64_t, bool) {
  NotBuiltYet("FirebaseManager::LogAfkData");
}

void FirebaseManager::LogNewUserEventQuest(int) {
  NotBuiltYet("FirebaseManager::LogNewUserEventQuest");
}

void FirebaseManager::LogNewUserEvent(int) { NotBuiltYet("FirebaseManager::LogNewUserEvent"); }
void FirebaseManager::fun_getStageRanking(Callback<void(const FResult_StageRanking&)>) {
  NotBuiltYet("FirebaseManager::fun_getStageRanking");
}
