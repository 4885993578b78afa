/*
 * Puts the page back to its start whenever _Show runs: each icon gets its index and is hidden by
 * Set.
 */
#include "shelf/slotmachine/RouletteCostPanel.h"

#include "engine/content/ContentType.h"
#include "shelf/slotmachine/UI_RouletteCostItem.h"

COMPONENT(RouletteCostPanel)

RouletteCostPanel& RouletteCostPanel::_Show() {
  identifier.clear();
  // So _SetEvent has to come after _Show.
  onEvent = nullptr;
  for (int coin = 0; coin < static_cast<int>(icons.size()); ++coin) icons[coin]->Set(coin);
  return *this;
}

RouletteCostPanel& RouletteCostPanel::_SetEvent(BottomCallback value) {
  onEvent = std::move(value);
  return *this;
}
