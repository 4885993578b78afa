#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class AnimPlayer;
class Text;

// A coin of the battle slot machine, with its number on it.
class UI_RouletteCostItem : public Component {
 public:
  Ref<Text> num;
  // Has the state "SkillCostShow", which it begins with, and the trigger "hide".
  Ref<AnimPlayer> anim;
  FIELDS(num, anim)

  // From 0; not there yet.
  UI_RouletteCostItem& Set(int number);
  // Called when it has come.
  UI_RouletteCostItem& SetEvent(Callback<void()> value);
  UI_RouletteCostItem& PlayShow();
  UI_RouletteCostItem& PlayHide();
  UI_RouletteCostItem& Refresh();

 private:
  Callback<void()> onEvent;
};
