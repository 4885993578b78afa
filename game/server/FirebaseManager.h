#pragma once

#include <string>

#include "framework/base/Singleton.h"
#include "game/save/SaveType.h"

class JsonValue;
struct FResult_StageRanking;
enum class CurrencyType : int;
enum class GachaType : int;
enum class RubyLogType : int;

// The client of the game's back end: accounts, saves, server functions and logs.
class FirebaseManager : public Singleton<FirebaseManager> {
 public:
  // Does nothing once it has started.
  void InitFirebase();

  // An empty text when nobody is signed in.
  std::string GetUserId();
  bool isGuest = false;
  // Letters wait for the player.
  bool isMailAlarm = false;

  // The player's save as the game server had it, empty when it had none.
  std::string userInfoStr;
  // The chosen game server; 0 while none is chosen.
  int nowServerIdx = 0;

  // Stores one part of the save on the game server. Says so when that was skipped or has failed.
  void SaveUserInfo(SaveType saveType, const std::string& userJsonStr,
                    Callback<void()> onFailed = {});
  // Whether nobody else is called that.
  void fun_checkNickname(const std::string& nickname, Callback<void(bool)> onReply);
  void SetNicknameInServer(const std::string& nickname);

  // Write down what the player got or paid, and why. Of currencies only rubies, branches and
  // mileage.
  void LogCurrencyData(CurrencyType type, int64_t count, std::string_view eventName);
  void LogItemData(std::string_view identifier, int64_t count, std::string_view eventName);
  // What a draw gave, what paid for it, and how far the player had come with that kind.
  void LogGachaData(const std::string& obtain, GachaType gachaType, CurrencyType currencyType,
                    int gachaCount, int64_t gachaLevel, int64_t exp);
  // A battle, as StageModel describes it.
  void LogPlayData(const JsonValue& record);
  void LogStageEvent(int64_t stage);
  // Rubies have no log of their own at present.
  void LogRubyData(int64_t, RubyLogType) {}
  // A claim of what was earned while the player was away, and for how many seconds.
  void LogAfkData(const std::string& obtain, int64_t time, bool isAd);
  // How far new players come: one of the first steps, and a main quest that was claimed. Once on a
  // device.
  void LogNewUserEvent(int eventIdx);
  void LogNewUserEventQuest(int questIdx);

  // Sends the player's new stage to the ranking; the answer is his place there.
  void fun_getMyStageRanking(Callback<void()> onComplete = {});
  // Who has come how far. A server that does not answer never calls back.
  void fun_getStageRanking(Callback<void(const FResult_StageRanking&)> onReply);
};
