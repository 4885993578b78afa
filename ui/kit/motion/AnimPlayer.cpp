/*
 * Starts animations on an Animator and calls back when they should be over. The end is computed,
 * not observed: a length is taken from the animator and a wait of that length begins, on a
 * real-time tween or in the game-time schedule. AddSchedule keeps what waits in nowAction, and
 * Stop uses that same callback to take it off the schedule again.
 */
#include "ui/kit/motion/AnimPlayer.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/motion/Animator.h"
#include "framework/time/ScheduleSystem.h"

COMPONENT(AnimPlayer)

using Orvik::ScheduleSystem;

namespace {

// An animator has entered a state that it was told to play by then.
constexpr double settling = 0.01;

}  // namespace

void AnimPlayer::OnAttach() { anim = Owner().Find<Animator>(); }

void AnimPlayer::OnDisable() {
  // With the wait dropped, the callback that would have cleared isPlay does not come, so the next
  // line clears it.
  Stop();
  isPlay = false;
}

AnimPlayer& AnimPlayer::Set() {
  onEvent = nullptr;
  nowAction = nullptr;
  isPlay = false;
  return *this;
}

void AnimPlayer::PlayAnimation(const std::string& state) { anim->Play(state); }

// Two waits in a row, because the length can be read only once the animator has entered the state.
// A state of 0.5 s thus calls back after about 0.51 s. isPlay stays as it was.
void AnimPlayer::PlayAnimation(const std::string& state, Callback<void()> onComplete) {
  PlayAnimation(state);
  AddSchedule(settling, {this, [onComplete = std::move(onComplete)](AnimPlayer& self) {
                           self.AddSchedule(self.anim->CurrentLength(), onComplete);
                         }});
}

AnimPlayer& AnimPlayer::PlayTrigger(const std::string& name) {
  anim->SetTrigger(name);
  return *this;
}

AnimPlayer& AnimPlayer::PlayTrigger(const std::string& name, Callback<void()> onComplete) {
  if (FindInfo(name)) PlayTrigger(name);
  return Delay(name, std::move(onComplete));
}

AnimPlayer& AnimPlayer::Delay(const std::string& name, Callback<void()> onComplete) {
  const AnimInfoSO* info = FindInfo(name);
  if (!info) {
    onComplete();
    return *this;
  }
  isPlay = true;
  AddSchedule(LengthOf(*info), {this, [onComplete = std::move(onComplete)](AnimPlayer& self) {
                                  // Cleared before the call, so that a callback that starts the
                                  // next delay leaves isPlay true.
                                  self.isPlay = false;
                                  onComplete();
                                }});
  return *this;
}

AnimPlayer& AnimPlayer::ResetTrigger(const std::string& name) {
  anim->ResetTrigger(name);
  return *this;
}

AnimPlayer& AnimPlayer::SetBool(const std::string& name, bool isOn) {
  anim->SetBool(name, isOn);
  return *this;
}

AnimPlayer& AnimPlayer::SetEvent(Callback<void()> value) {
  onEvent = std::move(value);
  return *this;
}

AnimPlayer& AnimPlayer::Stop() {
  nowWait.Kill();
  // While the program ends, the schedule may have gone before.
  if (nowAction && ScheduleSystem::Exists())
    ScheduleSystem::Instance().RemoveSheduleInGame(nowAction);
  nowAction = nullptr;
  return *this;
}

const AnimInfoSO* AnimPlayer::FindInfo(const std::string& name) const {
  const auto found = std::ranges::find(infos, name, &AnimInfoSO::name);
  return found == infos.end() ? nullptr : &*found;
}

// Clips of 0.2 s and 0.3 s give 0.5 s; an info without clips gives 0.
double AnimPlayer::LengthOf(const AnimInfoSO& info) const {
  double length = 0;
  for (const std::string& clip : info.clips) length += anim->LengthOf(clip);
  return length;
}

void AnimPlayer::AddSchedule(double seconds, Callback<void()> action) {
  nowAction = std::move(action);
  // The tween takes a duration, the schedule a moment: 0.5 s from game time 12 is 12.5.
  if (isRealTime)
    nowWait = Tween::Call(seconds, nowAction).RealTime();
  else
    ScheduleSystem::Instance().AddScheduleInGame(Time::Game() + seconds, nowAction);
}
