#pragma once

#include "engine/core/Component.h"

class Drawable;
class Skeleton;

// Lets a figure move on while a transformation holds the time of all others, and lifts it and all
// foes in front of the darkness.
class SpineUnscaledTime : public Component {
 public:
  // The foes go back only when the skill is over too.
  void Stop(bool skillEnd);
  // It moves with the others again, and stays where it is.
  void ForceStop();

 protected:
  void OnEnable() override;
  void OnDisable() override { Stop(false); }

 private:
  Ref<Skeleton> skeletonAnimation;
  Ref<Drawable> nowRenderer;
};
