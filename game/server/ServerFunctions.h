#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/system/JsonValue.h"
#include "game/server/ServerResults.h"

class FirebaseManager;
struct FirebaseEventInfoData;

// The service's functions as the game calls them: its client has them all.
class ServerFunctions {
 public:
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
  // Tells how many of the game's own rivals are ahead of him.
  void fun_getWorldRanking(int ahead, OnResult<FResult_GetWorldRanking> onComplete,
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

 protected:
  explicit ServerFunctions(FirebaseManager& server) : server(server) {}

 private:
  FirebaseManager& server;
};
