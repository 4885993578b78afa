#pragma once

#include "ui/kit/popup/BasePopup.h"

class ScrollView;
class Text;

// The terms of use, or what becomes of the player's data, for as long as they have no web page.
class Popup_Terms : public PopupOf<Popup_Terms> {
 public:
  Ref<ScrollView> scroll;
  Ref<Text> text;
  FIELDS_OF(BasePopup, scroll, text)

  Popup_Terms& Set(bool isService);
};
