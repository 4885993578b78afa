#include "ui/screens/gacha/Popup_GachaResult.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

COMPONENT(Popup_GachaResult)

using Self = Popup_GachaResult;

Self& Self::SetType(GachaType) { return NotBuiltYet("the reveal of a draw"), *this; }
Self& Self::SetAuto(bool) { return *this; }
Self& Self::SetSkip(bool) { return *this; }
Self& Self::SetCurrency(CurrencyType) { return *this; }
Self& Self::SetGacha(const std::vector<GachaModel::Drawn>&) { return *this; }
void Self::SetEnd() {}
bool Self::isTicket() const { return false; }
