#include "engine/motion/TweenState.h"

#include <cmath>
#include <limits>

#include "engine/core/Failure.h"
#include "engine/core/Time.h"

namespace {

struct Running {
  std::shared_ptr<TweenState> state;
  // Whom it changes, here so that a search need not visit it; none for those with parts.
  const Object* subject;
};
std::vector<Running> running;
// Made since the last look, so maybe still being told how to run, or to become a part of a
// sequence.
std::vector<std::shared_ptr<TweenState>> made;
int64_t lastNumber = 0;

}  // namespace

double TweenState::Clock() const { return isRealTime ? Time::Real() : Time::Game(); }

double TweenState::Length() const {
  return loops ? delay + Round() * loops : std::numeric_limits<double>::infinity();
}

double TweenState::Progress(double time) const {
  const double length = Round();
  const double t = time + Time::rounding < length ? time / length : 1;
  return easePoints.empty() ? Apply(ease, t) : Apply(easePoints, t);
}

void TweenState::Launch(std::shared_ptr<TweenState> state) {
  state->number = ++lastNumber;
  state->start = state->Clock();
  made.push_back(std::move(state));
}

void TweenState::LaunchWaiting() {
  for (size_t i = 0; i < made.size(); ++i) {
    if (made[i]->whole || !made[i]->IsRunning()) continue;
    // At once, so that the older one does not end, and complete, in this very turn.
    if (made[i]->delay == 0) made[i]->TakeOver();
    const Object* subject = made[i]->subject;
    running.push_back({std::move(made[i]), subject});
  }
  made.clear();
}

void TweenState::Run() {
  LaunchWaiting();
  // Those that a callback starts have their first turn in the next frame.
  const size_t count = running.size();
  for (size_t i = 0; i < count; ++i) {
    if (!made.empty()) LaunchWaiting();
    const auto state = running[i].state;
    if (!state->whole) state->Advance(state->Clock() - state->start);
  }
  std::erase_if(running,
                [](const Running& one) { return one.state->whole || !one.state->IsRunning(); });
}

void TweenState::Reset() {
  running.clear();
  made.clear();
}

void TweenState::TakeOver() {
  hasTakenOver = true;
  if (!properties) return;
  for (const Running& one : running)
    if ((!one.subject || one.subject == subject) && one.state->IsRunning())
      one.state->YieldTo(*this);
}

void TweenState::YieldTo(const TweenState& newcomer) {
  if (subject != newcomer.subject || !(properties & newcomer.properties)) return;
  // Another object may stand where the one of an orphaned tween stood.
  if (this == &newcomer || !IsRunning() || IsOrphaned() || !IsSameProperty(newcomer)) return;
  // Parts of one sequence take turns, and each may have another one in the next round.
  if (&Outermost() == &newcomer.Outermost()) {
    if (phase == Phase::Moving) phase = Phase::Complete;
  } else if (number < newcomer.number) {
    phase = Phase::Killed;
  }
}

void TweenState::Rewind() {
  if (phase != Phase::Killed) phase = Phase::Waiting;
  round = 0;
  hasTakenOver = false;
}

void TweenState::ShowRound(double time) {
  const bool isBackward = isBackAndForth && round % 2 == 1;
  Show(isBackward ? Round() - time : time, isBackward);
}

void TweenState::Advance(double time) {
  const double since = time - delay;
  if (since < -Time::rounding || !IsRunning()) return;
  if (IsOrphaned()) return Kill();
  if (phase == Phase::Waiting) {
    phase = Phase::Moving;
    if (!hasTakenOver) TakeOver();
    Begin();
  }
  const double length = Round();
  while (since + Time::rounding >= length * (round + 1)) {
    ShowRound(length);
    if (!IsRunning()) return;
    EndRound();
    if (!IsRunning()) return;
    ++round;
    if (loops && round >= loops) {
      phase = Phase::Complete;
      return Guard([&] { onComplete(); }, [&] { return onComplete.Describe(); });
    }
    BeginAgain();
    if (!loops) {
      // An endless one does not make up for the rounds of a long pause.
      if (length <= Time::rounding) return;
      round = std::max(round, static_cast<int64_t>((since + Time::rounding) / length));
      break;
    }
  }
  ShowRound(std::max(0.0, round ? since - length * round : since));
}

void TweenState::ShowAt(double time) {
  if (phase == Phase::Killed || IsOrphaned()) return;
  const double length = Round();
  const double since = std::clamp(time - delay, 0.0, Length() - delay);
  round = length > 0 ? static_cast<int64_t>(since / length) : 0;
  if (loops) round = std::min<int64_t>(round, loops - 1);
  ShowRound(round ? since - length * round : since);
}
