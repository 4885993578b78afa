/*
 * Holds the parts of a tooltip as fields; its own methods leave them as they are.
 */
#pragma once

#include "engine/core/Component.h"

class Animator;
class Icon;
class Text;

// What an item is, beside it.
class ToolTip : public Component {
 public:
  Ref<Animator> anim;
  Ref<Icon> icon;
  Ref<Text> itemName;
  Ref<Text> info;
  FIELDS(anim, icon, itemName, info)
  METHODS(OnClickClose)

  ToolTip& Set() { return *this; }
  void OnClickClose() {}
};
