#pragma once

#include "ui/kit/popup/FoldingPopup.h"

// How a purchase is taken back. Its words stand in the template.
class Popup_Cancellation : public FoldingPopupOf<Popup_Cancellation> {
 public:
  FIELDS_OF(FoldingPopupOf)
};
