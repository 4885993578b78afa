#pragma once

#include "engine/core/OrderedMap.h"
#include "ui/kit/popup/BasePopup.h"

// Reveals what a draw of treasures gave, one after the other.
class Popup_TreasureGacha : public PopupOf<Popup_TreasureGacha> {
 public:
  // Copies by treasure; those in the list are new to the player.
  Popup_TreasureGacha& StartGacha(const OrderedMap<int64_t>& results,
                                  const std::vector<std::string>& newList);
};
