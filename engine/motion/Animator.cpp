#include "engine/motion/Animator.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"
#include "engine/ui/Box.h"
#include "engine/ui/Image.h"

COMPONENT(Animator)

namespace {

enum AnimatedProperty {
  MovesOffset = 1,
  MovesSize = 2,
  MovesPosition = 4,
  MovesRotation = 8,
  MovesScale = 16,
  MovesTinge = 32,
  MovesAlpha = 64,
  MovesActive = 128,
  MovesPicture = 256
};

int PropertiesOf(const AnimatorTrack& track) {
  return (track.offset.IsEmpty() ? 0 : MovesOffset) | (track.size.IsEmpty() ? 0 : MovesSize) |
         (track.position.IsEmpty() ? 0 : MovesPosition) |
         (track.rotation.IsEmpty() ? 0 : MovesRotation) | (track.scale.IsEmpty() ? 0 : MovesScale) |
         (track.color.IsEmpty() ? 0 : MovesTinge) | (track.alpha.IsEmpty() ? 0 : MovesAlpha) |
         (track.active.IsEmpty() ? 0 : MovesActive) | (track.sprite.IsEmpty() ? 0 : MovesPicture);
}

// Active animators in the order in which they became so, with gaps where one left.
std::vector<Animator*> animators;

}  // namespace

struct Animator::Pose {
  Vec2 offset;
  Vec2 size;
  Vec2 position;
  float rotation = 0;
  Vec2 scale;
  Color color;
  float alpha = 1;
  bool isActive = true;
  SpritePtr sprite = nullptr;

  static Pose Of(const AnimatorTrack& track, int properties, double time) {
    Pose pose;
    if (properties & MovesOffset) pose.offset = track.offset.At(time);
    if (properties & MovesSize) pose.size = track.size.At(time);
    if (properties & MovesPosition) pose.position = track.position.At(time);
    if (properties & MovesRotation) pose.rotation = track.rotation.At(time);
    if (properties & MovesScale) pose.scale = track.scale.At(time);
    if (properties & MovesTinge) pose.color = track.color.At(time);
    if (properties & MovesAlpha) pose.alpha = track.alpha.At(time);
    if (properties & MovesActive) pose.isActive = track.active.At(time);
    if (properties & MovesPicture) pose.sprite = track.sprite.At(time);
    return pose;
  }
};

struct Animator::Part {
  Ref<SceneObject> object;
  Ref<Box> box;
  Ref<Drawable> drawable;
  Ref<Image> image;
  Ref<SpriteView> view;
  // What any state changes, and how that was before.
  int properties = 0;
  Pose rest;

  explicit Part(SceneObject* found) : object(Ref<SceneObject>::Lasting(found)) {
    if (!found) return;
    box = found->Find<Box>();
    drawable = found->Find<Drawable>();
    image = found->Find<Image>();
    view = found->Find<SpriteView>();
  }

  void Remember() {
    if (properties & MovesOffset) rest.offset = {box->x, box->y};
    if (properties & MovesSize) rest.size = box->Size();
    if (properties & MovesTinge) rest.color = drawable->color;
    if (properties & MovesPicture) rest.sprite = image ? image->sprite : view->sprite;
    rest.position = object->LocalPosition().Flat();
    rest.rotation = object->LocalRotation().z;
    rest.scale = object->LocalScale().Flat();
    rest.alpha = object->Alpha();
    rest.isActive = object->IsActiveSelf();
  }

  void Show(const Pose& pose, int which) {
    if (!object) return;
    if ((which & MovesOffset) && box && Vec2{box->x, box->y} != pose.offset) {
      box->x = pose.offset.x;
      box->y = pose.offset.y;
      box->Changed();
    }
    if ((which & MovesSize) && box && box->Size() != pose.size) box->SetSize(pose.size);
    if (which & MovesPosition) object->SetLocalPosition({pose.position, object->LocalPosition().z});
    if (which & MovesRotation) {
      const Vec3 angles = object->LocalRotation();
      object->SetLocalRotation({angles.x, angles.y, pose.rotation});
    }
    if (which & MovesScale) object->SetLocalScale({pose.scale, object->LocalScale().z});
    if ((which & MovesTinge) && drawable) drawable->color = pose.color;
    if (which & MovesAlpha) object->SetAlpha(pose.alpha);
    if ((which & MovesPicture) && image) image->SetSprite(pose.sprite);
    if ((which & MovesPicture) && !image && view) view->sprite = pose.sprite;
    // Last, for the hooks of others may run in it.
    if (which & MovesActive) object->SetActive(pose.isActive);
  }
};

// --- Its data ---

double Animator::Clock() const { return isRealTime ? Time::Real() : Time::Game(); }

const AnimatorState* Animator::State() const {
  const AnimatorData* states = data.Get();
  return states && current < static_cast<int>(states->state.size()) ? &states->state[current]
                                                                    : nullptr;
}

const std::string& Animator::CurrentState() const {
  static const std::string none;
  return State() ? State()->name : none;
}

double Animator::CurrentLength() const {
  if (!State()) return 0;
  return State()->Length() / (speed > 0 ? speed : 1);
}

double Animator::LengthOf(std::string_view state) const {
  const int found = data ? data->Find(state) : -1;
  return found < 0 ? 0 : data->state[found].Length();
}

void Animator::Bind() {
  if (bound == data) return;
  bound = data;
  parts.clear();
  partsOfStates.clear();
  if (!data) return;
  std::vector<std::string> paths;
  for (size_t i = 0; i < data->state.size(); ++i) {
    std::vector<int>& places = partsOfStates.emplace_back();
    for (size_t j = 0; j < data->state[i].track.size(); ++j) {
      const AnimatorTrack& track = data->state[i].track[j];
      const auto known = std::find(paths.begin(), paths.end(), track.object);
      places.push_back(static_cast<int>(known - paths.begin()));
      if (known == paths.end()) {
        paths.push_back(track.object);
        parts.emplace_back(track.object.empty() ? &Owner() : Owner().FindChild(track.object));
      }
      Part& part = parts[places.back()];
      int properties = PropertiesOf(track);
      const auto need = [&](int needed, bool isThere, const char* what) {
        if (!(properties & needed) || isThere) return;
        data->Fault(i, "track", j,
                    "\"" + (track.object.empty() ? Owner().Name() : track.object) + "\" " + what);
        properties &= ~needed;
      };
      need(~0, static_cast<bool>(part.object), ("is not below \"" + Owner().Name() + "\"").c_str());
      need(MovesOffset | MovesSize, static_cast<bool>(part.box), "has no box");
      need(MovesTinge, static_cast<bool>(part.drawable), "shows nothing that could be coloured");
      need(MovesPicture, part.image || part.view, "shows no sprite");
      part.properties |= properties;
    }
  }
  for (Part& part : parts)
    if (part.object) part.Remember();
}

void Animator::Check() {
  if (!data) return;
  Bind();
  for (size_t i = 0; i < data->state.size(); ++i)
    for (size_t j = 0; j < data->state[i].call.size(); ++j)
      if (const auto& method = data->state[i].call[j].method;
          !ContentType::FindMethod(Owner(), method))
        data->Fault(i, "call", j,
                    "nobody from \"" + Owner().Name() + "\" up has a method " + method);
}

// --- What it is told ---

void Animator::Play(std::string_view name) {
  const int state = data ? data->Find(name) : -1;
  if (state < 0)
    return Log::Warning("the animator of \"" + Owner().Name() + "\" has no state \"" +
                        std::string(name) + "\"");
  triggerFrame = -1;
  Enter(state);
}

void Animator::SetTrigger(std::string_view name) {
  if (!data || !data->HasTrigger(name))
    return Log::Warning("the animator of \"" + Owner().Name() + "\" has no trigger \"" +
                        std::string(name) + "\"");
  const auto isSame = [&](const Trigger& trigger) { return trigger.name == name; };
  if (std::ranges::none_of(triggers, isSame))
    triggers.push_back({std::string(name), Time::Frame()});
}

void Animator::ResetTrigger(std::string_view name) {
  std::erase_if(triggers, [&](const Trigger& trigger) { return trigger.name == name; });
}

void Animator::SetBool(std::string_view name, bool isOn) {
  if (isOn)
    flags.emplace(name);
  else if (const auto found = flags.find(name); found != flags.end())
    flags.erase(found);
}

// --- Its turns ---

void Animator::OnEnable() {
  animators.push_back(this);
  lastClock = Clock();
  ShowPose();
  TakeChanges();
}

void Animator::OnDisable() {
  std::replace(animators.begin(), animators.end(), this, static_cast<Animator*>(nullptr));
  current = 0;
  time = beyond = 0;
  isFresh = true;
  triggerFrame = -1;
  ++entries;
  triggers.clear();
}

void Animator::Run() {
  const auto each = [](auto&& turn) {
    // Those who join now have had their first pose.
    const size_t count = animators.size();
    for (size_t i = 0; i < count; ++i)
      if (Animator* animator = animators[i])
        Guard([&] { turn(*animator); }, [&] { return "animator " + animator->Owner().Name(); });
  };
  each([](Animator& animator) {
    animator.TakeChanges();
    animator.Advance();
  });
  // What ended now, and what the calls of others asked for.
  each([](Animator& animator) { animator.TakeChanges(); });
  std::erase(animators, nullptr);
}

void Animator::Enter(int state, double start) {
  current = state;
  time = start;
  beyond = 0;
  lastClock = Clock();
  isFresh = true;
  ++entries;
  if (IsActive()) ShowPose();
}

void Animator::ShowPose() {
  Bind();
  if (!State()) return;
  const std::vector<int>& places = partsOfStates[current];
  const int64_t entry = entries;
  if (isFresh) {
    for (size_t i = 0; i < parts.size() && entry == entries; ++i) {
      int moved = 0;
      for (size_t j = 0; j < places.size(); ++j)
        if (places[j] == static_cast<int>(i)) moved |= PropertiesOf(State()->track[j]);
      parts[i].Show(parts[i].rest, parts[i].properties & ~moved);
    }
  }
  for (size_t j = 0; j < places.size() && entry == entries; ++j) {
    const AnimatorTrack& track = State()->track[j];
    Part& part = parts[places[j]];
    const int properties = PropertiesOf(track) & part.properties;
    part.Show(Pose::Of(track, properties, time), properties);
  }
}

void Animator::Advance() {
  const double seconds = (Clock() - lastClock) * speed;
  lastClock = Clock();
  beyond = 0;
  const AnimatorState* state = State();
  if (!state || (IsOver() && !isFresh)) return;
  const int64_t entry = entries;
  const double length = state->Length();
  const auto runCalls = [&](double after, double until) {
    for (size_t i = 0; i < state->call.size() && entry == entries; ++i) {
      const AnimatorCall& call = state->call[i];
      if (call.time > after && call.time <= until + Time::rounding) Perform(call);
    }
  };

  double played = isFresh ? -1 : time + Time::rounding;
  time += seconds;
  if (state->isLoop && length > 0 && time + Time::rounding >= length) {
    runCalls(played, length);
    if (entry != entries) return;
    time = std::max(0.0, std::fmod(time + Time::rounding, length) - Time::rounding);
    played = -1;
  } else if (!state->isLoop) {
    beyond = std::max(0.0, time - length);
  }
  ShowPose();
  isFresh = false;
  runCalls(played, time);
}

void Animator::Perform(const AnimatorCall& call) {
  const NamedMethod method = ContentType::FindMethod(Owner(), call.method);
  if (!method)
    return Log::Error("animator " + data->Name() + ": nobody from \"" + Owner().Name() +
                      "\" up has a method " + call.method);
  Guard([&] { method(call.number); }, [&] { return call.method; });
}

bool Animator::IsOver() const {
  return State() && !State()->isLoop && time + Time::rounding >= State()->Length();
}

void Animator::TakeChanges() {
  // A circle of states that all end at once goes on in the next turn.
  for (int i = 0; i < 8 && State(); ++i) {
    if (TakeTrigger() || TakeFlags()) continue;
    if (!IsOver() || isFresh || State()->next.empty()) return;
    const int next = data->Find(State()->next);
    if (next < 0) return;
    triggerFrame = -1;
    Enter(next, beyond);
  }
}

bool Animator::Allows(const AnimatorChange& change) const {
  return (change.from.empty() || change.from == State()->name) &&
         (!change.isAtEnd || (IsOver() && !isFresh)) &&
         (change.when.empty() || flags.contains(change.when)) &&
         (change.unless.empty() || !flags.contains(change.unless)) && data->Find(change.to) >= 0;
}

bool Animator::TakeTrigger() {
  for (size_t i = 0; i < triggers.size(); ++i) {
    const bool isBusy =
        triggers[i].frame == triggerFrame && !State()->isLoop && (isFresh || !IsOver());
    if (isBusy) return false;
    for (const AnimatorChange& change : data->change) {
      if (change.on != triggers[i].name || !Allows(change)) continue;
      triggerFrame = triggers[i].frame;
      triggers.erase(triggers.begin() + i);
      Enter(data->Find(change.to));
      return true;
    }
  }
  return false;
}

bool Animator::TakeFlags() {
  for (const AnimatorChange& change : data->change) {
    if (!change.on.empty() || change.to == State()->name || !Allows(change)) continue;
    Enter(data->Find(change.to), change.isAtEnd ? beyond : 0);
    return true;
  }
  return false;
}
