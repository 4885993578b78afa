#include "ui/screens/gacha/Popup_GachaAD.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

COMPONENT(Popup_GachaAD)

Popup_GachaAD& Popup_GachaAD::SetType(GachaType) {
  return NotBuiltYet("the offer of a draw for an ad"), *this;
}
