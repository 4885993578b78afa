#include "ui/screens/treasures/Popup_TreasureGacha.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

COMPONENT(Popup_TreasureGacha)

Popup_TreasureGacha& Popup_TreasureGacha::StartGacha(const OrderedMap<int64_t>&,
                                                     const std::vector<std::string>&) {
  return NotBuiltYet("the reveal of treasures"), *this;
}
