#pragma once

#include <cstdint>
#include <string>

#include "tables/dungeons/DungeonType.h"
#include "ui/kit/popup/BasePopup.h"

class Slider;
class Text;

// How often to sweep a dungeon. The opener hears DungeonSweep with the count.
class Popup_Sweep : public PopupOf<Popup_Sweep> {
 public:
  // Of what: the dungeon, and the level that is swept.
  Ref<Text> title;
  Ref<Slider> slider;
  Ref<Text> count;
  FIELDS_OF(BasePopup, title, slider, count)
  METHODS_OF(BasePopup, SetCount, OnClickMinus, OnClickPlus, OnClickSweep)

  // The name of its DungeonType.
  Popup_Sweep& Set(const std::string& identifier);
  BasePopup& _Set(const std::string& identifier) override { return Set(identifier); }
  BasePopup& _Refresh() override;

 private:
  int Count() const;
  void SetCount();
  void OnClickMinus(int step);
  void OnClickPlus(int step);
  void OnClickSweep();

  DungeonType type = DungeonType::None;
  int64_t most = 1;
};
