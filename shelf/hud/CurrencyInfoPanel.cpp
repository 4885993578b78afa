/*
 * Stores the listener that a tap asks to open the popup; a new one replaces the last.
 */
#include "shelf/hud/CurrencyInfoPanel.h"

#include <utility>

#include "engine/content/ContentType.h"

COMPONENT(CurrencyInfoPanel)

CurrencyInfoPanel& CurrencyInfoPanel::_SetEvent(NavigationCallback value) {
  onEvent = std::move(value);
  return *this;
}
