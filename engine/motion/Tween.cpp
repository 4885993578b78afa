/*
 * Makes the tweens and starts them. Each kind is a TweenState that says how long a round lasts,
 * when what it works on is gone, and what it shows at a moment; the running itself is left to
 * TweenState. The static functions of Tween pick an Access or a callback, build the state and
 * launch it in the constructor. A Tween is only a handle on that shared state, so the chained
 * settings change a tween that has already been launched.
 */
#include "engine/motion/Tween.h"

#include <cmath>
#include <stdexcept>

#include "engine/core/Component.h"
#include "engine/core/Failure.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/TweenState.h"
#include "engine/ui/Box.h"

namespace {

// What a tween can change of an object. Two that share a bit get into each other's way.
enum Property { X = 1, Y = 2, Z = 4, Place = X | Y | Z, Size = 8, Turn = 16, Alpha = 32, Any = 64 };

// Up to three numbers in one shape, so that a single tween class serves every property. What a
// property does not use stays 0.
struct Values {
  double at[3] = {};
  Vec3 AsVec3() const { return Vec3(at[0], at[1], at[2]); }
};
Values ValuesOf(Vec3 v) { return {{v.x, v.y, v.z}}; }

// How to read and write a property of some class of objects.
struct Access {
  // Bits of Property, by which tweens of one object are told apart.
  int property;
  Values (*read)(const Object& target);
  void (*write)(Object& target, const Values& values);
};

// The lambdas are passed for their types alone. They capture nothing, so they can be made anew
// inside plain functions, and Access needs no state. The casts hold only if the target really is a
// T, so the caller must pair target and Access rightly.
template <class T, class Read, class Write>
constexpr Access AccessTo(int property, Read, Write) {
  return {property, [](const Object& target) { return Read()(static_cast<const T&>(target)); },
          [](Object& target, const Values& values) { Write()(static_cast<T&>(target), values); }};
}

class TimedTween : public TweenState {
 public:
  // A negative time counts as none.
  explicit TimedTween(double seconds) : seconds(std::max(0.0, seconds)) {}

 protected:
  double Round() const override { return seconds; }

 private:
  double seconds;
};

class ObjectTween : public TimedTween {
 public:
  ObjectTween(SceneObject& owner, int changes, double seconds)
      : TimedTween(seconds), owner(&owner) {
    // Within the constructor `owner` is the parameter, not the member of that name.
    subject = &owner;
    properties = changes;
  }

 protected:
  bool IsOrphaned() const override { return !owner; }

  Ref<SceneObject> owner;
};

class PropertyTween : public ObjectTween {
 public:
  // The target may be the owner itself or a component of it. Both are watched, since either may
  // go.
  PropertyTween(SceneObject& owner, Object& target, const Access& access, const Values& to,
                double seconds)
      : ObjectTween(owner, access.property, seconds), target(&target), access(access), to(to) {}

 protected:
  bool IsOrphaned() const override { return !owner || !target; }
  void Begin() override {
    // The start is read here and not in the constructor, so it is the value the property has when
    // the tween begins. A second Begin keeps the first start.
    if (!hasBegun) from = access.read(*target);
    hasBegun = true;
  }
  void Show(double time, bool) override {
    const double progress = Progress(time);
    Values now = to;
    // At exactly 1 the goal itself is written, free of rounding. Otherwise 10 to 20 at 0.25 gives
    // 12.5, and an ease that overshoots may lead beyond either end.
    if (progress != 1)
      for (int i = 0; i < 3; ++i) now.at[i] = from.at[i] + (to.at[i] - from.at[i]) * progress;
    access.write(*target, now);
  }

 private:
  Ref<Object> target;
  // Only a reference, so an Access must outlive its tweens. Those used here are constants of the
  // whole program.
  const Access& access;
  Values from;
  Values to;
  bool hasBegun = false;
};

// Lays a smooth curve through the points once, as many short straight steps, and then moves along
// them by length. Speed thus follows the ease and not the spacing of the points.
class PathTween : public ObjectTween {
 public:
  PathTween(SceneObject& owner, const std::vector<Vec3>& points, double seconds, int resolution)
      : ObjectTween(owner, Place, seconds) {
    if (points.empty()) throw std::invalid_argument("a path without points");
    // With a single point this stays the only step, and At returns it at every moment.
    steps.push_back({points[0], 0});
    const int last = static_cast<int>(points.size()) - 1;
    for (int i = 0; i < last; ++i) {
      // Beyond its ends the line goes on as it came.
      const Vec3 from = points[i], to = points[i + 1];
      // At an end the missing neighbour is mirrored: from 0 to 10, `before` is -10 and `after` is
      // 20.
      const Vec3 before = i > 0 ? points[i - 1] : from * 2 - to;
      const Vec3 after = i + 1 < last ? points[i + 2] : to * 2 - from;
      // At least one step is made for each piece, so a resolution of 0 or less gives straight
      // lines.
      for (int step = 1; step <= std::max(1, resolution); ++step) {
        const float t = static_cast<float>(step) / std::max(1, resolution);
        // A Catmull-Rom curve, which passes through `from` at t = 0 and through `to` at t = 1.
        const Vec3 at =
            (from * 2 + (to - before) * t + (before * 2 - from * 5 + to * 4 - after) * (t * t) +
             (from * 3 - before - to * 3 + after) * (t * t * t)) *
            0.5f;
        steps.push_back({at, steps.back().length + (at - steps.back().at).Length()});
      }
    }
    // Takes away the rounding of the last step, so the path ends just on its last point.
    steps.back().at = points.back();
  }

 protected:
  void Show(double time, bool) override { owner->SetPosition(At(Progress(time))); }

 private:
  struct Step {
    Vec3 at;
    double length;  // of the way so far
  };

  Vec3 At(double progress) const {
    // With lengths 0, 4 and 10, progress 0.7 is a way of 7: the second piece, half through, as (7
    // - 4) / 6 = 0.5.
    const double way = progress * steps.back().length;
    size_t next = 1;
    while (next + 1 < steps.size() && steps[next].length < way) ++next;
    if (progress == 1 || next >= steps.size()) return steps.back().at;
    const Step &from = steps[next - 1], &to = steps[next];
    // Points that coincide have no length between them to divide by.
    if (to.length == from.length) return to.at;
    // An ease that runs out beyond the ends goes straight on.
    return Lerp(from.at, to.at, (way - from.length) / (to.length - from.length));
  }

  std::vector<Step> steps;
};

class ValueTween : public TimedTween {
 public:
  ValueTween(Callback<double()> get, double from, double to, double seconds,
             Callback<void(double)> set)
      : TimedTween(seconds), get(std::move(get)), set(std::move(set)), from(from), to(to) {
    // There is no object to compare, so tweens of values are told apart by their callback in
    // IsSameProperty.
    properties = Any;
  }

 protected:
  bool IsSameProperty(const TweenState& newcomer) const override {
    // The cast needs the newcomer to be a ValueTween too. In this file no other class sets Any.
    return set == static_cast<const ValueTween&>(newcomer).set;
  }
  bool IsOrphaned() const override { return !set; }
  void Begin() override {
    // Asked once and then let go, so a later Begin keeps the start. Without `get` the number from
    // the constructor stands.
    if (get) from = get();
    get = nullptr;
  }
  void Show(double time, bool) override {
    const double progress = Progress(time);
    try {
      set(progress == 1 ? to : from + (to - from) * progress);
    } catch (...) {
      // It would fail in every frame.
      Kill();
      ReportFailure(set.Describe());
    }
  }

 private:
  Callback<double()> get;
  Callback<void(double)> set;
  double from;
  double to;
};

// A wait with a call at its end. Nothing is shown on the way; the work is done in EndRound.
class CallTween : public TimedTween {
 public:
  CallTween(double seconds, Callback<void()> callback)
      : TimedTween(seconds), callback(std::move(callback)) {}

  // Without a callback it merely lets time pass.
  bool IsIdle() const override { return !callback; }

 protected:
  bool IsOrphaned() const override { return callback.IsGone(); }
  void Show(double, bool) override {}
  void EndRound() override {
    Guard([&] { callback(); }, [&] { return callback.Describe(); });
  }

 private:
  Callback<void()> callback;
};

const Access worldPlace = AccessTo<SceneObject>(
    Place, [](const SceneObject& object) { return ValuesOf(object.Position()); },
    [](SceneObject& object, const Values& now) { object.SetPosition(now.AsVec3()); });
const Access localPlace = AccessTo<SceneObject>(
    Place, [](const SceneObject& object) { return ValuesOf(object.LocalPosition()); },
    [](SceneObject& object, const Values& now) { object.SetLocalPosition(now.AsVec3()); });
// Writes one axis and reads the others afresh each time, so that a tween of y may run beside it
// without being undone. Its bit lies within Place, so it does share one with a whole move.
const Access localX = AccessTo<SceneObject>(
    X, [](const SceneObject& object) { return Values{{object.LocalPosition().x}}; },
    [](SceneObject& object, const Values& now) {
      const Vec3 at = object.LocalPosition();
      object.SetLocalPosition(Vec3(now.at[0], at.y, at.z));
    });
const Access localY = AccessTo<SceneObject>(
    Y, [](const SceneObject& object) { return Values{{object.LocalPosition().y}}; },
    [](SceneObject& object, const Values& now) {
      const Vec3 at = object.LocalPosition();
      object.SetLocalPosition(Vec3(at.x, now.at[0], at.z));
    });
const Access scale = AccessTo<SceneObject>(
    Size, [](const SceneObject& object) { return ValuesOf(object.LocalScale()); },
    [](SceneObject& object, const Values& now) { object.SetLocalScale(now.AsVec3()); });
// Turns about z alone and leaves the other two angles as they are at that moment.
const Access turn = AccessTo<SceneObject>(
    Turn, [](const SceneObject& object) { return Values{{object.LocalRotation().z}}; },
    [](SceneObject& object, const Values& now) {
      const Vec3 angles = object.LocalRotation();
      object.SetLocalRotation(Vec3(angles.x, angles.y, now.at[0]));
    });
const Access alpha = AccessTo<SceneObject>(
    Alpha, [](const SceneObject& object) { return Values{{object.Alpha()}}; },
    [](SceneObject& object, const Values& now) {
      // An ease may overshoot, but alpha must stay from 0 to 1.
      object.SetAlpha(std::clamp(now.at[0], 0.0, 1.0));
    });
// Shares its bits with moves in x and y, and its subject is the box's object. So a slide and a
// move of one object count as the same property.
const Access boxOffset = AccessTo<Box>(
    X | Y,
    [](const Box& box) {
      return Values{{box.x, box.y}};
    },
    [](Box& box, const Values& now) {
      box.x = now.at[0];
      box.y = now.at[1];
      // The fields are written directly, so the box has to be told afterwards.
      box.Changed();
    });
// Here the object is owner and target at once; for a component below, the owner is its object.
std::shared_ptr<TweenState> Change(TweenTarget target, const Access& access, const Values& to,
                                   double seconds) {
  SceneObject& object = *Ref(target.object);
  return std::make_shared<PropertyTween>(object, object, access, to, seconds);
}
std::shared_ptr<TweenState> Change(Component& component, const Access& access, const Values& to,
                                   double seconds) {
  return std::make_shared<PropertyTween>(component.Owner(), component, access, to, seconds);
}

}  // namespace

TweenTarget::TweenTarget(const Component& component) : object(&component.Owner()) {}

// Launches at once, before any chained setting is made.
Tween::Tween(std::shared_ptr<TweenState> started) : state(std::move(started)) {
  TweenState::Launch(state);
}

Tween Tween::Move(TweenTarget object, Vec3 to, double seconds) {
  return Tween(Change(object, worldPlace, ValuesOf(to), seconds));
}
Tween Tween::MoveLocal(TweenTarget object, Vec3 to, double seconds) {
  return Tween(Change(object, localPlace, ValuesOf(to), seconds));
}
Tween Tween::MoveLocalX(TweenTarget object, double to, double seconds) {
  return Tween(Change(object, localX, {{to}}, seconds));
}
Tween Tween::MoveLocalY(TweenTarget object, double to, double seconds) {
  return Tween(Change(object, localY, {{to}}, seconds));
}
// Throws std::invalid_argument when there are no points.
Tween Tween::MoveAlong(TweenTarget object, const std::vector<Vec3>& points, double seconds,
                       int resolution) {
  return Tween(std::make_shared<PathTween>(*Ref(object.object), points, seconds, resolution));
}
Tween Tween::Scale(TweenTarget object, Vec3 to, double seconds) {
  return Tween(Change(object, scale, ValuesOf(to), seconds));
}
// Sets all three axes, z included.
Tween Tween::Scale(TweenTarget object, double to, double seconds) {
  return Tween(Change(object, scale, {{to, to, to}}, seconds));
}
Tween Tween::Rotate(TweenTarget object, double to, double seconds) {
  return Tween(Change(object, turn, {{to}}, seconds));
}
Tween Tween::Fade(TweenTarget object, double to, double seconds) {
  return Tween(Change(object, ::alpha, {{to}}, seconds));
}

Tween Tween::Slide(TweenTarget object, Vec2 to, double seconds) {
  return Tween(Change(Box::Of(*Ref(object.object)), boxOffset, {{to.x, to.y}}, seconds));
}

Tween Tween::Value(double from, double to, double seconds, Callback<void(double)> show) {
  return Tween(std::make_shared<ValueTween>(nullptr, from, to, seconds, std::move(show)));
}
// The 0 is replaced by what `get` returns when the tween begins.
Tween Tween::Value(Callback<double()> get, Callback<void(double)> set, double to, double seconds) {
  return Tween(std::make_shared<ValueTween>(std::move(get), 0, to, seconds, std::move(set)));
}
Tween Tween::Call(double seconds, Callback<void()> callback) {
  return Tween(std::make_shared<CallTween>(seconds, std::move(callback)));
}

// Every setting calls this first, so an empty tween throws before `state` is used directly.
TweenState& Tween::State() const {
  if (!state) throw std::logic_error("an empty tween cannot run");
  return *state;
}

Tween& Tween::Ease(::Ease ease) {
  State().ease = ease;
  return *this;
}
Tween& Tween::Ease(EasePoints points) {
  State().easePoints = std::move(points);
  return *this;
}
Tween& Tween::Delay(double seconds) {
  State().delay = std::max(0.0, seconds);
  return *this;
}
Tween& Tween::RealTime(bool isRealTime) {
  State().isRealTime = isRealTime;
  // The start is taken again from the clock after the switch, so time that passed before this call
  // no longer counts.
  state->start = state->Clock();
  return *this;
}
Tween& Tween::Loop(int times) {
  State().loops = times;
  return *this;
}
// Sets the same count as Loop. A Loop called later changes the number but leaves the way back in
// place.
Tween& Tween::BackAndForth(int times) {
  State().loops = times;
  state->isBackAndForth = true;
  return *this;
}
Tween& Tween::OnComplete(Callback<void()> callback) {
  // Replaces a callback set before; there is room for one.
  State().onComplete = std::move(callback);
  return *this;
}

// Unlike the settings, this and the two questions below accept an empty tween.
void Tween::Kill() {
  if (state) state->Kill();
}
bool Tween::IsRunning() const { return state && state->IsRunning(); }
bool Tween::IsComplete() const { return state && state->IsComplete(); }

// The tween is taken by value, so the coroutine keeps its own handle and the lambda's reference
// stays valid while it waits. An empty tween is not running, so its condition holds from the
// start.
Task<> Tween::Await(Tween tween, CancelSource cancel) {
  co_await WaitUntil([&] { return !tween.IsRunning(); }, std::move(cancel));
}

void Tween::Run() { TweenState::Run(); }
void Tween::Reset() { TweenState::Reset(); }
