#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class Animator;
class Text;

// One of an item's options: not open yet, still empty, or what the dice have given.
class UI_EquipOptionItem : public Component {
 public:
  // Has the trigger "change".
  Ref<Animator> anim;
  Ref<SceneObject> unable;
  // From which level on it opens.
  Ref<Text> unableLabel;
  Ref<SceneObject> empty;
  Ref<SceneObject> on;
  Ref<Text> grade;
  Ref<Text> info;
  Ref<SceneObject> unlockIcon;
  Ref<SceneObject> lockIcon;
  FIELDS(anim, unable, unableLabel, empty, on, grade, info, unlockIcon, lockIcon)
  METHODS(OnClick)

  UI_EquipOptionItem& Set(const std::string& item, int order);
  UI_EquipOptionItem& Refresh();
  UI_EquipOptionItem& SetEvent(Callback<void()> value);
  // It has been rolled anew, unless it was locked.
  void Play();

 private:
  void OnClick();

  std::string identifier;
  int num = 0;
  Callback<void()> onEvent;
};
