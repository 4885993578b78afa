#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/motion/Ease.h"

class SceneObject;

// What runs behind a Tween: a stretch of time with something to show at each moment of it.
class TweenState {
 public:
  virtual ~TweenState() = default;

  bool IsRunning() const {
    return (phase == Phase::Waiting || phase == Phase::Moving) && (!whole || whole->IsRunning());
  }
  bool IsComplete() const { return phase == Phase::Complete; }
  void Kill() {
    if (IsRunning()) phase = Phase::Killed;
  }
  // From its start, delay included, to its natural end.
  double Length() const;

  // Brings it to the moment `time` seconds after its start, and ends it when that is its end.
  void Advance(double time);
  // Shows a moment and calls nobody: the way back.
  void ShowAt(double time);
  // Makes it ready to run once more, from where it began the first time.
  virtual void Rewind();

  // Whether nobody would notice if it ended now.
  virtual bool IsIdle() const { return phase == Phase::Killed || IsOrphaned(); }
  // Ends, or ends its parts, where the newcomer changes the same property.
  virtual void YieldTo(const TweenState& newcomer);

  // Takes it into the tween turns, unless a sequence has taken it by then.
  static void Launch(std::shared_ptr<TweenState> state);
  static void Run();
  static void Reset();

  double Clock() const;

  double delay = 0;
  // 0 is for ever.
  int loops = 1;
  bool isBackAndForth = false;
  bool isRealTime = false;
  ::Ease ease = ::Ease::Linear;
  EasePoints easePoints;
  // On its clock; that of a sequence's part counts from the sequence's start.
  double start = 0;
  Callback<void()> onComplete;
  // The sequence that it is a part of.
  const TweenState* whole = nullptr;

 protected:
  // How long it takes once.
  virtual double Round() const = 0;
  // Whoever it changes is gone.
  virtual bool IsOrphaned() const { return false; }
  virtual void Begin() {}
  virtual void Show(double time, bool isBackward) = 0;
  virtual void EndRound() {}
  // Every round but the first.
  virtual void BeginAgain() {}
  // Asked only of tweens whose subject and properties meet.
  virtual bool IsSameProperty(const TweenState& newcomer) const {
    static_cast<void>(newcomer);
    return true;
  }

  // How far it has come after that time of a round.
  double Progress(double time) const;
  // Ends older tweens of the same property.
  void TakeOver();

  // What it changes: of whom, to be compared only, and which properties, a bit each.
  const Object* subject = nullptr;
  int properties = 0;

 private:
  enum class Phase { Waiting, Moving, Complete, Killed };

  static void LaunchWaiting();
  void ShowRound(double time);
  const TweenState& Outermost() const { return whole ? whole->Outermost() : *this; }

  Phase phase = Phase::Waiting;
  int64_t round = 0;
  // Later ones are greater.
  int64_t number = 0;
  bool hasTakenOver = false;
};
