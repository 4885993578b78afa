#pragma once

#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Track.h"

// What a state does with one object.
struct AnimatorTrack {
  // The path of an object below the animator's; the animator's own when empty.
  std::string object;
  // Of its box.
  Track<Vec2> offset;
  Track<Vec2> size;
  Track<Vec2> position;
  Track<float> rotation;
  Track<Stretch> scale;
  Track<Color> color;
  Track<float> alpha;
  Steps<bool> active;
  Steps<SpritePtr> sprite;
  FIELDS(object, offset, size, position, rotation, scale, color, alpha, active, sprite)
};

// Calls a method of a component on the animator's object, or on the nearest above that has it.
struct AnimatorCall {
  float time = 0;
  std::string method;
  int number = 0;
  FIELDS(time, method, number)
};

struct AnimatorState {
  std::string name;
  bool isLoop = false;
  // To the last key or call when not given.
  std::optional<float> length;
  // Where it goes on at its end.
  std::string next;
  std::vector<AnimatorTrack> track;
  std::vector<AnimatorCall> call;
  FIELDS(name, isLoop, length, next, track, call)

  double Length() const { return length.value_or(0); }
};

// When it goes to another state by itself. All that is given must hold.
struct AnimatorChange {
  // Any state when empty.
  std::string from;
  std::string to;
  // A trigger, which is used up.
  std::string on;
  // Flags that must be set, and not set.
  std::string when;
  std::string unless;
  // Only when the state it is in has ended.
  bool isAtEnd = false;
  FIELDS(from, to, on, when, unless, isAtEnd)
};

// States that an Animator plays; the first is the one it starts in. What a state does not move
// stands as it stood at first.
//
//   <AnimatorData>
//     <state name="idle"/>
//     <state name="show" next="idle">
//       <track scale="0 0.6, 0.2 1.1, 0.3 1"/>
//       <track object="panel/glow" alpha="0 0, 0.15 1 OutQuad"/>
//       <call time="0.3" method="OnEvent"/>
//     </state>
//     <change to="show" on="show"/>
//   </AnimatorData>
class AnimatorData : public DataAsset {
 public:
  std::vector<AnimatorState> state;
  std::vector<AnimatorChange> change;
  FIELDS(state, change)

  // -1 when there is none.
  int Find(std::string_view name) const;
  bool HasTrigger(std::string_view name) const;

  // Tells what is wrong with the element of that kind and number in a state, or in the whole
  // without one.
  void Fault(int inState, const char* element, int number, const std::string& what) const;

 protected:
  void OnLoad() override;
};
