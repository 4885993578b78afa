#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class Text;
class TreasureIcon;

// The place of one category: what the hero wears of it.
class UI_TreasureSlotItem : public Component {
 public:
  Ref<TreasureIcon> icon;
  Ref<Text> title;
  FIELDS(icon, title)

  // 1 to 6.
  UI_TreasureSlotItem& SetData(int category);
  UI_TreasureSlotItem& Refresh();
  UI_TreasureSlotItem& Select();
  UI_TreasureSlotItem& SetEvent(Callback<void()> value);

 private:
  int group = 0;
};
