#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class ButtonSet;
class Text;

// The strip of a battle away from the road: how long it goes on, or which dungeon it is, and the
// way out.
class Page_DungeonBase : public Component {
 public:
  Ref<Text> textTime;
  Ref<Text> textProcessing;
  Ref<ButtonSet> exitBtn;
  FIELDS(textTime, textProcessing, exitBtn)

  Page_DungeonBase& Set(bool isTime);
  // In seconds.
  Page_DungeonBase& SetTime(int left);
  Page_DungeonBase& SetExit(Callback<void()> onExit);
};
