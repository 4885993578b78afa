#pragma once

#include "tables/gacha/GachaType.h"
#include "ui/kit/popup/BasePopup.h"

// Offers a draw for a watched ad.
class Popup_GachaAD : public PopupOf<Popup_GachaAD> {
 public:
  Popup_GachaAD& SetType(GachaType type);
};
