#include "game/settings/GameSetting.h"

#include "engine/content/ContentType.h"
#include "engine/system/Preferences.h"

DATA_ASSET(GameSetting)

void GameSetting::OnLoad() {
  isShakeOn = Preferences::GetInt("isShakeOn", 1) == 1;
  isDamageOn = Preferences::GetInt("isDamageOn", 1) == 1;
  canSleepMode = Preferences::GetInt("canSleepMode", 1) == 1;
}

void GameSetting::SetShake(bool isOn) { Preferences::SetInt("isShakeOn", isShakeOn = isOn); }
void GameSetting::SetDamage(bool isOn) { Preferences::SetInt("isDamageOn", isDamageOn = isOn); }
void GameSetting::SetSleepMode(bool isOn) {
  Preferences::SetInt("canSleepMode", canSleepMode = isOn);
}
