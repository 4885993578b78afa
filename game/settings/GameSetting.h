#pragma once

#include "engine/content/DataAsset.h"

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

 protected:
  void OnLoad() override;
};
