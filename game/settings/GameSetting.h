#pragma once

#include <string>

#include "engine/content/DataAsset.h"
#include "engine/core/Callback.h"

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
  static void SaveNow();
  static std::string GetVersionString();

 protected:
  void OnLoad() override;
};
