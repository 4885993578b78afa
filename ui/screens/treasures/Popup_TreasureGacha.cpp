#include "ui/screens/treasures/Popup_TreasureGacha.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "progression/treasures/TreasureDraws.h"
#include "ui/kit/popup/PopupConnector.h"

COMPONENT(Popup_TreasureGacha)

namespace {

bool ShowTreasures(const TreasuresDrawn& draw) {
  const auto popup = PopupConnector::Show<Popup_TreasureGacha>();
  if (popup) popup->StartGacha(draw.copies, draw.newTreasures);
  return static_cast<bool>(popup);
}

}  // namespace

ANSWERS(TreasuresDrawn, ShowTreasures)

Popup_TreasureGacha& Popup_TreasureGacha::StartGacha(const OrderedMap<int64_t>&,
                                                     const std::vector<std::string>&) {
  return NotBuiltYet("the reveal of treasures"), *this;
}
