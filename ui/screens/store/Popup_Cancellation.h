#pragma once

#include "ui/kit/popup/BasePopup.h"

// How a purchase is taken back. Its words stand in the template.
class Popup_Cancellation : public PopupOf<Popup_Cancellation> {
 public:
  FIELDS_OF(BasePopup)
};
