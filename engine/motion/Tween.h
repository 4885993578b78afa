#pragma once

#include <memory>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Math.h"
#include "engine/core/Wait.h"
#include "engine/motion/Ease.h"

class Component;
class SceneObject;
class Sequence;
class TweenState;

// Whose movement it is: an object, or any component on it.
class TweenTarget {
 public:
  TweenTarget(SceneObject& object) : object(&object) {}
  TweenTarget(SceneObject* object) : object(object) {}
  TweenTarget(const Component& component);
  TweenTarget(const Component* component) : TweenTarget(*component) {}
  template <class T>
  TweenTarget(const Ref<T>& ref) : TweenTarget(*ref) {}

  SceneObject* object;
};

// Changes something little by little, from what it is when the change begins.
//
//   Tween::Move(coin, goal, 0.5).Ease(Ease::OutQuart).OnComplete({this, &DropSpawner::Land});
//   co_await Tween::Fade(panel, 0, 0.2).RealTime();
//
// It runs by itself from the next tween turn on; whoever wants to stop it keeps the Tween, whose
// copies are the same one. A tween that begins ends older ones of the same property of the same
// object, and it ends silently with its object. A callback may stop it, start others or destroy
// whatever it likes.
class Tween {
 public:
  // Nothing that runs.
  Tween() = default;

  // --- Objects. Each axis is a property of its own ---

  static Tween Move(TweenTarget object, Vec3 to, double seconds);
  static Tween MoveLocal(TweenTarget object, Vec3 to, double seconds);
  static Tween MoveLocalX(TweenTarget object, double to, double seconds);
  static Tween MoveLocalY(TweenTarget object, double to, double seconds);
  // Along a smooth line through the points, from the first to the last, at an even speed. Each
  // piece between two points is measured in so many steps.
  static Tween MoveAlong(TweenTarget object, const std::vector<Vec3>& points, double seconds,
                         int resolution = 10);
  static Tween Scale(TweenTarget object, Vec3 to, double seconds);
  static Tween Scale(TweenTarget object, double to, double seconds);
  // Turns about z, in degrees; more than a full turn is one.
  static Tween Rotate(TweenTarget object, double to, double seconds);
  static Tween Fade(TweenTarget object, double alpha, double seconds);

  // The offset of its box, on a screen canvas.
  static Tween Slide(TweenTarget object, Vec2 to, double seconds);

  // --- Anything else ---

  // Calls with each value on the way. The same method of the same object is one property.
  static Tween Value(double from, double to, double seconds, Callback<void(double)> show);
  static Tween Value(Callback<double()> get, Callback<void(double)> set, double to, double seconds);
  // Just the callback, so many seconds later.
  static Tween Call(double seconds, Callback<void()> callback);

  // --- How it runs ---

  Tween& Ease(::Ease ease);
  Tween& Ease(EasePoints points);
  Tween& Delay(double seconds);
  // By the clock that ignores the game's speed.
  Tween& RealTime(bool isRealTime = true);
  // So many times from the start; 0 is for ever.
  Tween& Loop(int times = 0);
  // The same, every second time backwards.
  Tween& BackAndForth(int times = 0);
  // At its natural end only, in a tween turn; so not within this call, however short it is.
  Tween& OnComplete(Callback<void()> callback);

  // Stops it where it is. It does not complete.
  void Kill();
  bool IsRunning() const;
  // Whether it came to its natural end.
  bool IsComplete() const;

  // Until it has ended, in whatever way.
  auto operator co_await() const {
    return WaitUntil([tween = *this] { return !tween.IsRunning(); });
  }
  Task<> Finished(CancelSource cancel = {}) const { return Await(*this, std::move(cancel)); }

  // For the frame loop, after the waits.
  static void Run();
  // Forgets all, for another run of the game.
  static void Reset();

 protected:
  explicit Tween(std::shared_ptr<TweenState> state);
  static Task<> Await(Tween tween, CancelSource cancel);
  TweenState& State() const;

  std::shared_ptr<TweenState> state;
  friend class Sequence;
};
