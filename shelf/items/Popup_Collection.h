#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;
class UI_Page_Character_Costume;
class UI_TreasureSlotItem;
namespace Tandrel {
class TabPanel;
}

// All costumes, to make more of one of them: its opener hears of which.
class Popup_Granary : public PopupOf<Popup_Granary> {
 public:
  Ref<UI_Page_Character_Costume> board;
  FIELDS_OF(BasePopup, board)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;
};

// The same under tabs, which so far all show costumes.
class Popup_Collection : public Popup_Granary {
 public:
  Ref<Tandrel::TabPanel> tabPanel;
  FIELDS_OF(Popup_Granary, tabPanel)

  BasePopup& _Show() override;
};

// A treasure that the player has found, or one more of it.
class Popup_NewTreasure : public PopupOf<Popup_NewTreasure> {
 public:
  Ref<UI_TreasureSlotItem> item;
  Ref<Text> level;
  Ref<Text> info;
  FIELDS_OF(BasePopup, item, level, info)

  BasePopup& _Set(const std::string& treasure) override;
  Popup_NewTreasure& SetLevel(int value);
};
