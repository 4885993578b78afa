#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Cancel.h"
#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "engine/system/JsonValue.h"
#include "framework/base/Singleton.h"
#include "game/save/SaveStore.h"
#include "game/server/ServerResults.h"
#include "game/server/Session.h"
#include "server/ServerRequest.h"

class Courier;
class SaveSender;
class ServiceLink;
class UsageLog;
struct FirebaseEventInfoData;

enum class AdvertisementOriginType : int;
enum class CurrencyType : int;
enum class GachaType : int;
enum class RubyLogType : int;

// How the search for a save went.
enum class DatabaseFetchResult { Success = 0, DataNotFound = 1, Failed = 2 };

// The service ends the game: another device goes on with it, the servers rest, the player is
// blocked, or his account is no more.
ENUM(GameEnd, OtherDevice, Emergency, Blocked, SignedOut)
struct GameEnds {
  GameEnd type;
};

// The client of the game's back end: accounts, saves, server functions and logs. Until somebody has
// signed in, the game plays without it.
class FirebaseManager : public Singleton<FirebaseManager> {
 public:
  FirebaseManager();
  ~FirebaseManager() override;

  // --- Start and sign-in: FirebaseManager.cpp ---

  // Does nothing once it has started.
  Task<> InitFirebase(CancelSource cancel = {});
  bool isAuthInited = false;
  bool isFunctionInited = false;
  // To whichever service answers from now on. The start finds it by itself: within the game, unless
  // GameConfig names a server, or VELDAN_SERVER another.
  void Connect(std::unique_ptr<ServiceLink> service);
  // Whether saves lie on this device alone.
  bool IsLocal() const;
  // Whether they were made by a newer version of the game.
  bool IsOutdated() const;

  Task<> LoginAsGuestAsync(Callback<void()> onFailed, Callback<void()> onSuccess);
  // By `idToken`, which the sign-in service has left here. Without one, nothing happens.
  Task<> LoginWithGpgsAsync(Callback<void()> onFailed, Callback<void()> onSuccess,
                            CancelSource cancel = {});
  std::string idToken;
  void Logout();

  // Empty texts when nobody is signed in.
  const std::string& GetUserId() const { return session.userID; }
  const std::string& GetUserEmail() const { return session.email; }
  bool isGuest = false;

  static std::string GetUserCountryCode();
  static std::string GetOsString() { return "aos"; }
  static std::string GetVersionString();
  // Of this installation.
  static std::string deviceId();
  // What operators have set for all games, or else the game's own value.
  std::string GetRemoteConfig(std::string_view key) const;
  // Asks anew for what they have set.
  Task<> Fetch();

  // Asks the service for anything; the answer comes in a later frame.
  void Send(std::string function, const JsonValue& arguments,
            Callback<void(const ServerAnswer&)> onAnswer = {});
  // Arguments have a name of their own: g++ 12 cannot wait with a list in its hands.
  Task<ServerAnswer> Ask(std::string function, JsonValue arguments);

  // --- Saves and what the account has to hear: FirebaseSaves.cpp ---

  static constexpr int maxServerCount = 2;
  // The chosen game server; 0 while none is chosen.
  int nowServerIdx = 0;
  // "db1" or "db2".
  std::string NowServerName() const;
  // The player's save as the game server had it, empty when it had none.
  std::string userInfoStr;
  // Whether the copy of a save on this device may be played: the service knows neither a save of
  // the player's own nor whoever the copy belongs to.
  bool canUseCopy = false;

  // Whoever finds the save takes the account over from the device that had it before.
  Task<DatabaseFetchResult> GetUserDatabaseAsync(int serverIdx);
  // From here on, saves go there, and the game hears what the service has to say.
  void SetMyDatabase(int serverIdx);
  // Stores these parts, all or none, and tries until it has.
  void SaveUserInfo(const SaveStore::Parts& parts);
  // Those that the service has refused meanwhile. They have to be saved again.
  std::vector<SaveType> TakeRefusedParts();
  // In the place of the whole save there.
  void SaveUserData(const std::string& userStr, Callback<void()> onSuccess,
                    Callback<void()> onFailed);
  // Reads the save anew into userInfoStr.
  Task<> GetUserDatabase();
  bool IsSaveFailing() const;
  // Whether all that was given is stored.
  bool IsSaved() const;
  void SetNicknameInServer(const std::string& nickname);

  // Letters wait for the player.
  bool isMailAlarm = false;
  Event<bool> onMailChanged;
  // Whether it has asked for the first time what the account has to hear.
  bool hasLooked = false;
  // Why the game has ended; it goes on no more.
  std::optional<GameEnd> end;

  // --- Server functions: FirebaseFunctions.cpp ---

  // One of both callbacks runs. After ten seconds without an answer that is onFailed, and an answer
  // that still comes reaches onSuccess all the same: what it brings has been done.
  void SendFunction(E_Function type, const JsonValue& payload,
                    Callback<void(const std::shared_ptr<IFresult>&)> onSuccess,
                    Callback<void()> onFailed);
  // What each call of that function says of the player.
  JsonValue GetDefaultParameter(E_Function type) const;
  // Null for a function whose answer nobody reads. Throws a JsonError for what is no answer.
  std::shared_ptr<IFresult> DeseriealizedResult(E_Function type, std::string_view reply);
  // The schedule of events that came last; null before the first.
  std::shared_ptr<FirebaseEventInfoData> eventInfo;

  template <class Result>
  using OnResult = Callback<void(const Result&)>;
  void fun_getUserMailBox(OnResult<FResult_GetUserMailBox> onComplete, Callback<void()> onFail);
  void fun_receiveMailBox(const std::string& id, OnResult<FResult_ReceiveMailBox> onComplete,
                          Callback<void()> onFail);
  void fun_receiveAllMailBox(OnResult<FResult_ReceiveAllMailBox> onComplete,
                             Callback<void()> onFail);
  void fun_startCheck(OnResult<FResult_StartCheck> onComplete, Callback<void()> onFail);
  void fun_getWorldRanking(OnResult<FResult_GetWorldRanking> onComplete,
                           Callback<void()> onFail = {});
  // Whoever may have the name has ten minutes to take it.
  void fun_checkNickname(const std::string& nickName, OnResult<FResult_CheckNickname> onComplete,
                         Callback<void()> onFail);
  void fun_deleteUser(OnResult<FResult_DeleteUser> onComplete, Callback<void()> onFail = {});
  void fun_unregisterUser(OnResult<FResult_UnregisterUser> onComplete, Callback<void()> onFail);
  void fun_useCoupon(const std::string& couponName, OnResult<FResult_UseCoupon> onComplete,
                     Callback<void()> onFail);
  void fun_getNotice(OnResult<FResult_GetNotice> onComplete, Callback<void()> onFail = {});
  void fun_getEventList(OnResult<FReuslt_GetEventList> onComplete, Callback<void()> onFail = {});
  // Sends the player's new stage to the ranking.
  void fun_getMyStageRanking(Callback<void()> onComplete = {});
  void fun_getStageRanking(OnResult<FResult_GetStageRanking> onComplete, Callback<void()> onFail);
  void fun_AccountLinking(const std::string& userID, const std::string& old_userID,
                          Callback<void()> onComplete);

  // --- From a guest to an account: FirebaseLinking.cpp ---

  // Takes the player's progress along. One of both runs; onFailed gets the key of what to say,
  // which is empty when he has changed his mind.
  void GuestToLogin(Callback<void(const std::string&)> onFailed, Callback<void()> onSuccess);

  // --- What players do: FirebaseLogs.cpp ---

  // Write down what the player got or paid, and why. Of currencies only rubies, branches and
  // mileage.
  void LogCurrencyData(CurrencyType type, int64_t count, std::string_view root);
  void LogItemData(std::string_view identifier, int64_t count, std::string_view root);
  // A purchase: "product_id", "price" and "order_id".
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
  void OnUpdate() override;

 private:
  Task<> InitAuth();
  std::string ServerAddress() const;
  void SetSession(Session signedIn);
  bool TakeSession(const ServerAnswer& answer);

  // None when the service cannot say.
  Task<std::optional<bool>> IsCopyUnknown();
  Task<> WatchAccount();
  void EndGame(GameEnd reason);

  Task<> GuestToGpgsLoginAsync(Callback<void(const std::string&)> onFailed,
                               Callback<void()> onSuccess);
  Task<> TellOfLinking(std::string guest);

  void LogToFirestore(std::string_view kind, std::string_view prefix, JsonValue record);

  std::unique_ptr<ServiceLink> link;
  std::unique_ptr<Courier> courier;
  std::unique_ptr<UsageLog> usageLog;
  std::unique_ptr<SaveSender> saves;
  std::string address;
  Session session;
  // Of the save that was read last.
  int64_t writer = 0;
  JsonValue remoteConfig;
  CancelSource watching;
};
