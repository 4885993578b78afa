#include "game/server/ServerFunctions.h"

#include "engine/core/Log.h"
#include "engine/core/Wait.h"
#include "engine/system/Json.h"
#include "framework/saved/UserInfoString.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedMain.h"
#include "game/save/parts/SavedStage.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/server/FirebaseEventInfoData.h"
#include "game/server/FirebaseManager.h"
#include "game/server/SystemManager.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "server/ServerRequest.h"

namespace {

constexpr double patienceInSeconds = 10;

// What a caller gets of the record that has been read.
template <class Result>
Callback<void(const std::shared_ptr<IFresult>&)> Typed(Callback<void(const Result&)> onComplete) {
  return [onComplete](const std::shared_ptr<IFresult>& result) {
    onComplete(static_cast<const Result&>(*result));
  };
}

template <class Result>
std::shared_ptr<Result> ReadResult(std::string_view reply) {
  auto result = std::make_shared<Result>();
  ReadJson("{\"result\":" + std::string(reply) + "}", *result);
  return result;
}

}  // namespace

JsonValue ServerFunctions::GetDefaultParameter(E_Function type) const {
  JsonValue payload = JsonValue::Object();
  const auto add = [&](std::initializer_list<std::string_view> keys) {
    for (const std::string_view key : keys) {
      if (key == "userID") payload.Set(key, server.GetUserId());
      if (key == "country") payload.Set(key, server.GetUserCountryCode());
      if (key == "server") payload.Set(key, server.NowServerName());
      if (key == "os") payload.Set(key, server.GetOsString());
      if (key == "version") payload.Set(key, server.GetVersionString());
    }
  };
  switch (type) {
    case E_Function::fun_getUserMailBox:
    case E_Function::fun_receiveMailBox:
    case E_Function::fun_useCoupon:
      add({"userID", "country", "server"});
      break;
    case E_Function::fun_receiveAllMailBox:
    case E_Function::fun_deleteUser:
    case E_Function::fun_unregisterUser:
      add({"userID", "server"});
      break;
    case E_Function::fun_startCheck:
    case E_Function::fun_getNotice:
      add({"userID", "country", "server", "os", "version"});
      break;
    case E_Function::fun_getEventList:
      add({"server", "os", "version"});
      break;
    case E_Function::fun_accountLinking:
      add({"server"});
      break;
    case E_Function::fun_getWorldRanking:
    case E_Function::fun_getMyStageRanking:
    case E_Function::fun_getStageRanking:
      add({"userID"});
      if (type == E_Function::fun_getWorldRanking) {
        const WorldBossInfo& boss = *SavedStage::Instance().worldBoss;
        payload.Set("damage", boss.damageScore);
        payload.Set("fought", boss.lastPlayDate);
      } else {
        payload.Set("stage", SavedStage::Instance().GetHighestStage());
      }
      payload.Set("power", Tandrel::NumberDisplay::Divided(StatusConnector::GetBattlePower()));
      payload.Set("userName", SavedMain::Instance().userName->Value());
      payload.Set("profileImage",
                  InventoryModel::GetEquipItem(EquippedType::CharacterCostume)->identifier);
      payload.Set("info", "");
      add({"server"});
      break;
    case E_Function::fun_checkNickname:
      break;
  }
  return payload;
}

std::shared_ptr<IFresult> ServerFunctions::DeseriealizedResult(E_Function type,
                                                               std::string_view reply) {
  const auto keepEvents = [&](const auto& read) {
    if (!read->result.empty()) eventInfo = std::make_shared<FirebaseEventInfoData>(type, *read);
    return read;
  };
  switch (type) {
    case E_Function::fun_getUserMailBox:
      return ReadResult<FResult_GetUserMailBox>(reply);
    case E_Function::fun_receiveMailBox:
      return ReadResult<FResult_ReceiveMailBox>(reply);
    case E_Function::fun_receiveAllMailBox:
      return ReadResult<FResult_ReceiveAllMailBox>(reply);
    case E_Function::fun_startCheck:
      return keepEvents(ReadResult<FResult_StartCheck>(reply));
    case E_Function::fun_getWorldRanking:
      return ReadResult<FResult_GetWorldRanking>(reply);
    case E_Function::fun_checkNickname:
      return ReadResult<FResult_CheckNickname>(reply);
    case E_Function::fun_deleteUser:
      return ReadResult<FResult_DeleteUser>(reply);
    case E_Function::fun_unregisterUser:
      return ReadResult<FResult_UnregisterUser>(reply);
    case E_Function::fun_useCoupon:
      return ReadResult<FResult_UseCoupon>(reply);
    case E_Function::fun_getNotice:
      return ReadResult<FResult_GetNotice>(reply);
    case E_Function::fun_getEventList:
      return keepEvents(ReadResult<FReuslt_GetEventList>(reply));
    case E_Function::fun_getStageRanking:
      return ReadResult<FResult_GetStageRanking>(reply);
    case E_Function::fun_getMyStageRanking:
    case E_Function::fun_accountLinking:
      break;
  }
  return nullptr;
}

void ServerFunctions::SendFunction(E_Function type, const JsonValue& payload,
                                   Callback<void(const std::shared_ptr<IFresult>&)> onSuccess,
                                   Callback<void()> onFailed) {
  const std::string name = EnumName(type);
  if (!server.isFunctionInited) {
    Log::Error(name + " was called before the service had started");
    return onFailed();
  }
  // Whether onFailed has run, or there is no more reason to.
  const auto isOver = std::make_shared<bool>(false);
  const auto fail = [isOver, onFailed] {
    if (!std::exchange(*isOver, true)) onFailed();
  };
  const auto take = [=](FirebaseManager& self, const ServerAnswer& answer) {
    if (answer.outcome != Outcome::Done) {
      Log::Error(name + " has failed: " + EnumName(answer.outcome));
      return fail();
    }
    std::shared_ptr<IFresult> result;
    try {
      result = self.DeseriealizedResult(type, answer.text);
    } catch (const JsonError& error) {
      Log::Error(name + " gives no answer: " + error.what());
      return fail();
    }
    *isOver = true;
    onSuccess(result);
  };
  server.Send((SystemManager::isDevBuild() ? "dev_" : "") + name, payload, {&server, take});
  const auto giveUp = [](FirebaseManager&, std::string name, std::shared_ptr<bool> isOver,
                         Callback<void()> fail) -> Task<> {
    const double end = Time::Real() + patienceInSeconds;
    co_await WaitUntil([&] { return *isOver || Time::Real() >= end; });
    if (*isOver) co_return;
    Log::Error(name + " has not answered in time");
    fail();
  };
  giveUp(server, name, isOver, fail).Forget();
}

void ServerFunctions::fun_getUserMailBox(OnResult<FResult_GetUserMailBox> onComplete,
                                         Callback<void()> onFail) {
  SendFunction(E_Function::fun_getUserMailBox, GetDefaultParameter(E_Function::fun_getUserMailBox),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_receiveMailBox(const std::string& id,
                                         OnResult<FResult_ReceiveMailBox> onComplete,
                                         Callback<void()> onFail) {
  JsonValue payload = GetDefaultParameter(E_Function::fun_receiveMailBox);
  payload.Set("idx", id);
  SendFunction(E_Function::fun_receiveMailBox, payload, Typed(std::move(onComplete)),
               std::move(onFail));
}

void ServerFunctions::fun_receiveAllMailBox(OnResult<FResult_ReceiveAllMailBox> onComplete,
                                            Callback<void()> onFail) {
  SendFunction(E_Function::fun_receiveAllMailBox,
               GetDefaultParameter(E_Function::fun_receiveAllMailBox), Typed(std::move(onComplete)),
               std::move(onFail));
}

void ServerFunctions::fun_startCheck(OnResult<FResult_StartCheck> onComplete,
                                     Callback<void()> onFail) {
  SendFunction(E_Function::fun_startCheck, GetDefaultParameter(E_Function::fun_startCheck),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_getWorldRanking(int ahead, OnResult<FResult_GetWorldRanking> onComplete,
                                          Callback<void()> onFail) {
  JsonValue payload = GetDefaultParameter(E_Function::fun_getWorldRanking);
  payload.Set("ahead", ahead);
  SendFunction(E_Function::fun_getWorldRanking, payload, Typed(std::move(onComplete)),
               std::move(onFail));
}

void ServerFunctions::fun_checkNickname(const std::string& nickName,
                                        OnResult<FResult_CheckNickname> onComplete,
                                        Callback<void()> onFail) {
  SendFunction(E_Function::fun_checkNickname, JsonValue::Object({{"displayName", nickName}}),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_deleteUser(OnResult<FResult_DeleteUser> onComplete,
                                     Callback<void()> onFail) {
  SendFunction(E_Function::fun_deleteUser, GetDefaultParameter(E_Function::fun_deleteUser),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_unregisterUser(OnResult<FResult_UnregisterUser> onComplete,
                                         Callback<void()> onFail) {
  SendFunction(E_Function::fun_unregisterUser, GetDefaultParameter(E_Function::fun_unregisterUser),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_useCoupon(const std::string& couponName,
                                    OnResult<FResult_UseCoupon> onComplete,
                                    Callback<void()> onFail) {
  JsonValue payload = GetDefaultParameter(E_Function::fun_useCoupon);
  payload.Set("coupon_id", couponName);
  SendFunction(E_Function::fun_useCoupon, payload, Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_getNotice(OnResult<FResult_GetNotice> onComplete,
                                    Callback<void()> onFail) {
  SendFunction(E_Function::fun_getNotice, GetDefaultParameter(E_Function::fun_getNotice),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_getEventList(OnResult<FReuslt_GetEventList> onComplete,
                                       Callback<void()> onFail) {
  SendFunction(E_Function::fun_getEventList, GetDefaultParameter(E_Function::fun_getEventList),
               Typed(std::move(onComplete)), std::move(onFail));
}

void ServerFunctions::fun_getMyStageRanking(Callback<void()> onComplete) {
  if (server.GetUserId().empty()) return;
  SendFunction(E_Function::fun_getMyStageRanking,
               GetDefaultParameter(E_Function::fun_getMyStageRanking),
               [onComplete](const std::shared_ptr<IFresult>&) { onComplete(); }, {});
}

void ServerFunctions::fun_getStageRanking(OnResult<FResult_GetStageRanking> onComplete,
                                          Callback<void()> onFail) {
  SendFunction(E_Function::fun_getStageRanking,
               GetDefaultParameter(E_Function::fun_getStageRanking), Typed(std::move(onComplete)),
               std::move(onFail));
}

void ServerFunctions::fun_AccountLinking(const std::string& userID, const std::string& old_userID,
                                         Callback<void()> onComplete) {
  JsonValue payload = GetDefaultParameter(E_Function::fun_accountLinking);
  payload.Set("userID", userID);
  payload.Set("old_userID", old_userID);
  SendFunction(E_Function::fun_accountLinking, payload,
               [onComplete](const std::shared_ptr<IFresult>&) { onComplete(); }, {});
}
