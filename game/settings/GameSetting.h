#pragma once

#include <string>

#include "engine/content/DataAsset.h"
#include "engine/core/Callback.h"
#include "engine/core/Task.h"

// What the player has switched on and off. It is kept on the device.
class GameSetting : public DataAsset {
 public:
  bool isShakeOn = true;
  bool isDamageOn = true;
  bool canSleepMode = true;
  // Whether won stages go on by themselves. Not kept.
  bool isNormalBattleAuto = false;

  void SetShake(bool isOn);
  void SetDamage(bool isOn);
  void SetSleepMode(bool isOn);

  // --- The player himself ---

  // In rubies; the first change is free.
  static int GetNickNamePrice();
  // Letters, digits and Hangul, neither too few nor too many, that nobody else has. Whoever cannot
  // have the name is told why, and pays nothing.
  static void SetNickName(const std::string& newName, Callback<void()> onComplete);
  static void CopyUserID();
  // Says so when it is done, or cannot be.
  static Task<> SaveNow();
  static std::string GetVersionString();

  // --- His account ---

  // Sends what he has typed, one at a time, and tells him what came of it.
  void UseCoupon(const std::string& coupon);
  // Gone for good, on the server and on this device; then the game ends.
  static void DeleteAccount();

  // --- The way out of the game ---

  // Empty where there is no such page yet.
  std::string termsKorean, termsEnglish;
  std::string privacyKorean, privacyEnglish;
  // Where players meet: those of Korea, and all others.
  std::string loungeKorean, loungeOthers;
  std::string supportMail;
  // The game's page in each store.
  std::string store, oneStore, appleStore;
  FIELDS(termsKorean, termsEnglish, privacyKorean, privacyEnglish, loungeKorean, loungeOthers,
         supportMail, store, oneStore, appleStore)

  // The terms of use or, otherwise, what becomes of the player's data. In the game itself until
  // there is a page.
  void OpenTerms(bool isService) const;
  bool HasLounge() const { return !Lounge().empty(); }
  void OnClickGameLounge() const;
  bool HasSupport() const { return !supportMail.empty(); }
  // A letter to support that tells which game on which device it comes from.
  void ContactAdmin() const;
  // False while this build's store has no page of the game.
  bool OpenStore() const;

 protected:
  void OnLoad() override;

 private:
  static Task<> EndDeleted();
  static bool IsKorean();
  const std::string& Lounge() const { return IsKorean() ? loungeKorean : loungeOthers; }

  bool isClick = false;
};

// Somebody else has the name that he asked for.
struct NameRefused {};

// The terms are asked for, and there is no page of them on the web.
struct TermsWanted {
  bool isService;
};
