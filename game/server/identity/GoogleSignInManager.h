#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "framework/base/Singleton.h"

// The player has to say which account is his. Whoever answers calls Enter, and Cancel if he will
// not.
struct AccountWanted {};

// Signs the player in with his "Veldan account", as the sign-in of a platform would: it asks him,
// and leaves a token that says who he is in FirebaseManager::idToken.
class GoogleSignInManager : public Singleton<GoogleSignInManager> {
 public:
  // False when he would not.
  Task<bool> AuthenticateGoogle();
  Task<> Login(Callback<void()> onFailed, Callback<void()> onSuccess);

  // What he has typed. onFault gets the key of what is wrong with it, and he may try again.
  void Enter(const std::string& email, const std::string& password, bool isNew,
             Callback<void(const std::string&)> onFault);
  void Cancel() { isSignedIn.Set(false); }
  // Until he has signed in, or will not.
  bool IsAsking() const { return !isSignedIn.IsSet(); }

 private:
  Task<> Prove(std::string email, std::string password, bool isNew,
               Callback<void(const std::string&)> onFault);

  Completion<bool> isSignedIn;
};
