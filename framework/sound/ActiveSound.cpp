/*
 * Asks the SoundManager for sounds by name as components are enabled or disabled.
 */
#include "framework/sound/ActiveSound.h"

#include "engine/content/ContentType.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "framework/sound/SoundManager.h"

COMPONENT(ActiveSound)
COMPONENT(ActiveSoundExpansion)
COMPONENT(BgmSound)

namespace {

void Play(const std::string& name, bool isBattleSound) {
  if (name.empty() || Scenes::IsQuitting()) return;
  if (isBattleSound)
    SoundManager::Instance().PlayBattleSfx(name);
  else
    SoundManager::Instance().PlaySfx(name);
}

// Takes the sound by value: after the delay the component and its list may be gone.
Task<> PlayLater(SoundInfo sound, bool isBattleSound) {
  if (sound.delay > 0) co_await Delay(sound.delay);
  Play(sound.fileName, isBattleSound);
}

}  // namespace

void ActiveSound::OnEnable() { Play(activeSoundName, isBattleSound); }
void ActiveSound::OnDisable() { Play(inactiveSoundName, isBattleSound); }

void ActiveSoundExpansion::OnEnable() {
  // Nothing waits for the sound before, so delays of 1 and 3 are heard 1 and 3 seconds after
  // enabling.
  for (const SoundInfo& sound : activeSoundList) PlayLater(sound, isBattleSound).Forget();
}

void BgmSound::OnEnable() { SoundManager::Instance().PlayBgm(fileName); }
