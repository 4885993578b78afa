#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/motion/Tween.h"

class Animator;

// How long a trigger's animation takes: as long as these states of the animator together.
struct AnimInfoSO {
  // The trigger.
  std::string name;
  std::vector<std::string> clips;
  FIELDS(name, clips)
};

// Plays an animation and calls back when it is over, by game time: a slowed battle slows it too.
// What can be seen while time stands still says isRealTime, here and on its Animator.
//
//   <Popup_Alarm>
//     <add><Animator id="animator" data="PopupShow"/><AnimPlayer id="anim">
//       <infos name="hide" clips="close"/>
//     </AnimPlayer></add>
class AnimPlayer : public Component {
 public:
  // The one beside it when not set.
  Ref<Animator> anim;
  std::vector<AnimInfoSO> infos;
  bool isRealTime = false;
  FIELDS(anim, infos, isRealTime)
  METHODS(OnEvent)

  // Forgets its listeners. What waits already still runs.
  AnimPlayer& Set();
  void PlayAnimation(const std::string& state);
  void PlayAnimation(const std::string& state, Callback<void()> onComplete);
  AnimPlayer& PlayTrigger(const std::string& name);
  // Without an info of that name it plays nothing and has completed when this returns.
  AnimPlayer& PlayTrigger(const std::string& name, Callback<void()> onComplete);
  // The same wait without the trigger.
  AnimPlayer& Delay(const std::string& name, Callback<void()> onComplete);
  AnimPlayer& ResetTrigger(const std::string& name);
  AnimPlayer& SetBool(const std::string& name, bool isOn);
  // What the animation's own events call.
  AnimPlayer& SetEvent(Callback<void()> value);
  void OnEvent() { onEvent(); }
  // Drops what was to be called last. The animation itself goes on.
  AnimPlayer& Stop();

  // From a trigger or delay to its callback.
  bool IsPlay() const { return isPlay; }

 protected:
  void OnAttach() override;
  void OnDisable() override;

 private:
  const AnimInfoSO* FindInfo(const std::string& name) const;
  double LengthOf(const AnimInfoSO& info) const;
  void AddSchedule(double seconds, Callback<void()> action);

  bool isPlay = false;
  Callback<void()> onEvent;
  // What waits: by game time in the schedule, by real time in the tween.
  Callback<void()> nowAction;
  Tween nowWait;
};
