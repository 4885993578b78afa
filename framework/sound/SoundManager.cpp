/*
 * Turns clip names into sound on three players: effects, music and battle. Single effects must
 * pass the mute switch, a cooldown per name and a look-up in the maps that SetLibrary fills; loops
 * and music have no cooldown. Lasting volumes are kept both in the players and in Preferences, so
 * a temporary one can be taken back. Initialize has to run first, since it makes the players.
 */
#include "framework/sound/SoundManager.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/system/Preferences.h"

COMPONENT(SoundManager)

namespace {

constexpr double cooldownTime = 0.1;
// In seconds: how long a sound of battle keeps all others down, and itself.
constexpr double crowdTime = 0.5;
constexpr double repeatTime = 2;
constexpr double softening = 0.4;
constexpr auto noSuchClip = "there is no sound ";

// Sfx_Hit, and Sfx_Hit_2, Sfx_Hit_3 and so on.
std::vector<AudioClipPtr> TakesOf(AudioClipPtr clip) {
  std::vector<AudioClipPtr> takes{clip};
  // With one take in the list the name asked for ends in _2. The search stops at the first gap:
  // without Sfx_Hit_2, Sfx_Hit_3 is not found.
  const auto next = [&] { return clip->Name() + "_" + std::to_string(takes.size() + 1); };
  while (AudioClip::Has(next())) takes.push_back(AudioClip::Get(next()));
  return takes;
}

}  // namespace

void SoundManager::Initialize() {
  sfx = &AddPlayer("Sfx");
  bgm = &AddPlayer("Bgm");
  bgm->isLoop = true;
  battleSfx = &AddPlayer("BattleSfx");
  // Writes to all three players, so it comes after they are made.
  Refresh();
  commonLibrary = DataAsset::Load<SoundLibrary>("CommonSoundLibrary");
  SetLibrary(commonLibrary);
}

AudioPlayer& SoundManager::AddPlayer(const char* name) {
  return SceneObject::Create(name, &Owner()).Add<AudioPlayer>();
}

// --- Playing ---

void SoundManager::PlaySfx(const std::string& name, bool isLoop) {
  if (isSfxMuted) return;
  const auto clip = dicSfx.find(name);
  if (clip == dicSfx.end()) {
    Log::Error(noSuchClip + name + (list.contains(name) ? " any more" : ""));
  } else if (isLoop) {
    sfx->isLoop = true;
    sfx->clip = clip->second.takes.front();
    sfx->Play();
  } else if (IsHeardAnew(name)) {
    sfx->PlayOnce(clip->second.Next(chance));
  }
}

bool SoundManager::IsHeardAnew(const std::string& name) {
  const double now = Time::Real();
  // A refused request leaves the old time in place, so a sound asked for without pause is still
  // heard about every 0.1 seconds instead of never again.
  const auto [last, isFirst] = soundCooldowns.try_emplace(name, now);
  if (!isFirst && now - last->second < cooldownTime - Time::rounding) return false;
  last->second = now;
  return true;
}

void SoundManager::PlayBattleSfx(const std::string& path, bool isIgnoreCool) {
  if (isSfxMuted) return;
  if (isIgnoreCool) soundCooldowns.erase(path);
  // Comes before the look-up, so the cooldown also holds back repeated errors about a missing
  // name.
  if (!IsHeardAnew(path)) return;
  const auto effect = dicSfx.find(path);
  if (effect == dicSfx.end()) return Log::Error(noSuchClip + path);
  // A lone sound gives 1 * 1 and full volume. The same one 0.1 seconds later gives about 1.82 *
  // 1.95 = 3.55, and 3.55 to the power of -0.4 is about 0.6.
  const double company = crowd.Join(crowdTime) * effect->second.crowd.Join(repeatTime);
  battleSfx->PlayOnce(effect->second.Next(chance),
                      static_cast<float>(std::pow(company, -softening)));
}

AudioClipPtr SoundManager::Effect::Next(std::minstd_rand& chance) {
  // The step is at least 1 and less than the number of takes, so it cannot land on the last one
  // again: of 3 takes, after 1 comes 2 or 0. A single take must not get here, as the remainder
  // would be by zero.
  if (takes.size() > 1) last = (last + 1 + chance() % (takes.size() - 1)) % takes.size();
  return takes[last];
}

double SoundManager::Crowd::Join(double seconds) {
  const double now = Time::Real();
  // The old count shrinks by a factor of e in the given seconds. It starts at 0, so the first call
  // gives 1 whatever since holds.
  count = count * std::exp((since - now) / seconds) + 1;
  since = now;
  return count;
}

void SoundManager::PlayBgm(const std::string& name) {
  // Noted even while muted, so that WantedBgm can name the track to start later.
  wantedBgm = name;
  if (isBgmMuted) return;
  const auto clip = dicBgm.find(name);
  if (clip == dicBgm.end()) return Log::Error(noSuchClip + name);
  if (bgm->clip == clip->second && bgm->IsPlaying()) return;
  bgm->clip = clip->second;
  bgm->Play();
}

void SoundManager::StopLoop() {
  sfx->isLoop = false;
  sfx->Stop();
}

// --- Libraries ---

void SoundManager::SetLibrary(const Ref<SoundLibrary>& library) {
  if (!library) return;
  for (const AudioClipPtr clip : library->sfxList)
    if (clip) {
      dicSfx[clip->Name()].takes = TakesOf(clip);
      list.insert(clip->Name());
    }
  for (const AudioClipPtr clip : library->bgmList)
    if (clip) dicBgm[clip->Name()] = clip;
}

void SoundManager::AddLibraryWithName(const std::string& libraryName) {
  if (DataAsset::Exists(libraryName)) SetLibrary(DataAsset::Load<SoundLibrary>(libraryName));
}

void SoundManager::ClearLibraries() {
  dicSfx.clear();
  dicBgm.clear();
  SetLibrary(commonLibrary);
}

// --- How loud ---

void SoundManager::Refresh() {
  sfx->volume = battleSfx->volume = Preferences::GetFloat("sfxVolume", 1);
  bgm->volume = Preferences::GetFloat("bgmVolume", 1);
  isSfxMuted = Preferences::GetInt("isSfxMuted") == 1;
  isBgmMuted = Preferences::GetInt("isBgmMuted") == 1;
  UpdateSound();
}

void SoundManager::UpdateSound() {
  sfx->isMuted = battleSfx->isMuted = isSfxMuted;
  bgm->isMuted = isBgmMuted;
}

void SoundManager::SetSfxMute(bool isMute) {
  isSfxMuted = isMute;
  Preferences::SetInt("isSfxMuted", isMute);
  UpdateSound();
}

void SoundManager::SetBgmMute(bool isMute) {
  isBgmMuted = isMute;
  Preferences::SetInt("isBgmMuted", isMute);
  UpdateSound();
}

void SoundManager::SetSfxVolume(float rate) {
  sfx->volume = battleSfx->volume = rate;
  Preferences::SetFloat("sfxVolume", rate);
}

void SoundManager::SetBgmVolume(float rate) {
  bgm->volume = rate;
  Preferences::SetFloat("bgmVolume", rate);
}

void SoundManager::SetBgmVolumeReturn() { bgm->volume = Preferences::GetFloat("bgmVolume", 1); }

void SoundManager::SetBattleSfxQuiet(bool isQuiet, float rate) {
  // Taken from the effects' volume and not from its own, so repeated calls do not add up: 0.8 at a
  // rate of 0.5 stays 0.4.
  battleSfx->volume = isQuiet ? sfx->volume * rate : sfx->volume;
}
