#pragma once

#include "game/server/identity/GoogleSignInManager.h"

// Apple's builds sign in with the same account.
class AppleLoginManager : public Singleton<AppleLoginManager> {
 public:
  static void Login(Callback<void()> onSuccess, Callback<void()> onFailed) {
    GoogleSignInManager::Instance().Login(std::move(onFailed), std::move(onSuccess)).Forget();
  }
};
