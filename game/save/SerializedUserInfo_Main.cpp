#include "game/save/SerializedUserInfo_Main.h"

#include "engine/core/Log.h"
#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/saved/UserInfoInt.h"
#include "framework/saved/UserInfoString.h"
#include "game/server/FirebaseManager.h"

void SerializedUserInfo_Main::SerializeInfo(const UserInfoModel& state) {
  userId = state.userId->value;
  userName = state.userName->value;
  userNameChangeCount = state.userNameChangeCount->value;
  regDate = state.regDate->dateTicks;
}

void SerializedUserInfo_Main::Overwrite(UserInfoModel& state) {
  // Who never signed in has none, and that is no fault.
  const std::string signedIn = FirebaseManager::Instance().GetUserId();
  if (userId.empty() && !signedIn.empty()) {
    Log::Error("the save of " + signedIn + " holds no user id");
    userId = signedIn;
  }
  state.userId->Set(userId, "Json");
  state.userName->Set(userName, "Json");
  state.userNameChangeCount->Set(userNameChangeCount, "Json");
  state.regDate->Set(regDate, "Json");
}
