#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Checked.h"
#include "engine/core/Component.h"
#include "engine/motion/AnimatorData.h"

// Plays the states of its data on its object and what stands below it.
//
//   <Object name="stamp"><add><Animator data="Stamp"/></add></Object>
//
// It can be told what to play at any time; what was told while it was inactive shows as soon as it
// becomes active. One that was switched off starts anew from its first state.
class Animator : public Component, public Checked {
 public:
  Ref<AnimatorData> data;
  double speed = 1;
  bool isRealTime = false;
  FIELDS(data, speed, isRealTime)

  // Goes to the state at once, from its beginning.
  void Play(std::string_view state);
  // Taken in the animators' turn. Of several given in one frame, each waits until the state that
  // the one before led to has ended. One that leads nowhere just now is kept until it does.
  void SetTrigger(std::string_view name);
  void ResetTrigger(std::string_view name);
  void SetBool(std::string_view name, bool isOn);

  const std::string& CurrentState() const;
  // In seconds, at its speed.
  double CurrentLength() const;
  // Of the state of that name at speed 1; 0 when there is none.
  double LengthOf(std::string_view state) const;

  void Check() override;
  // For the frame loop, after the tweens.
  static void Run();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct Pose;
  // One of the objects that the data moves.
  struct Part;
  struct Trigger {
    std::string name;
    int64_t frame;
  };

  double Clock() const;
  const AnimatorState* State() const;
  bool IsOver() const;

  // Finds the objects that the data names.
  void Bind();
  void Enter(int state, double time = 0);
  void ShowPose();
  void Advance();
  void Perform(const AnimatorCall& call);
  void TakeChanges();
  bool TakeTrigger();
  bool TakeFlags();
  bool Allows(const AnimatorChange& change) const;

  int current = 0;
  double time = 0;
  // How far the last turn went beyond the state's end.
  double beyond = 0;
  double lastClock = 0;
  // Nothing of the state has been played yet.
  bool isFresh = true;
  int64_t entries = 0;
  std::vector<Trigger> triggers;
  // When the trigger was given that led to the state, if one did.
  int64_t triggerFrame = -1;
  std::set<std::string, std::less<>> flags;

  Ref<AnimatorData> bound;
  std::vector<Part> parts;
  // The part of each track, state after state.
  std::vector<std::vector<int>> partsOfStates;
};
