#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;
class Image;
class Skeleton;

// An ally, alive, wherever screens show one.
class AllyStage : public Component {
 public:
  Ref<Skeleton> colleagueSpine;
  // Shows the place that it comes from.
  Maybe<Image> ground;
  // Has the trigger "levelup".
  Maybe<Animator> ani;
  FIELDS(colleagueSpine, ground, ani)
  METHODS(Rejoice)

  // One that is there already stays as it is.
  void Show(const std::string& ally);
  // The same, but it comes in from outside.
  void Enter(const std::string& ally);
  void Rejoice();
  // And does not stop.
  void Celebrate();

 private:
  std::string shown;
};
