#include "ui/screens/gacha/Popup_GachaResult.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "ui/kit/popup/PopupConnector.h"

COMPONENT(Popup_GachaResult)

using Self = Popup_GachaResult;

namespace {

// From here the player draws on, or lets them be drawn for him.
bool ShowDraw(const GachaDrawn& draw) {
  const auto popup = PopupConnector::Show<Popup_GachaResult>();
  if (!popup) return false;
  const auto onEvent = [type = draw.gacha, onClosed = draw.onClosed](
                           Self& shown, const PopupEventDataPtr& data, PopupEventType choice) {
    const bool isSkip = data && data->num == 1;
    if (choice == PopupEventType::Close) onClosed();
    if (choice == PopupEventType::GachaOnemore10)
      GachaModel::GoGacha(type, false, 10, false, isSkip, onClosed);
    if (choice == PopupEventType::GachaOnemore35)
      GachaModel::GoGacha(type, false, 35, false, isSkip, onClosed);
    if (choice == PopupEventType::GachaAutoUse &&
        !GachaModel::GoAutoGacha(type, shown.isTicket(), isSkip, onClosed))
      shown.SetEnd();
  };
  popup->SetType(draw.gacha)
      .SetAuto(draw.isAuto)
      .SetSkip(draw.isSkip)
      .SetCurrency(draw.paidWith)
      .SetGacha(draw.results)
      .SetEvent({popup.Get(), onEvent});
  return true;
}

}  // namespace

ANSWERS(GachaDrawn, ShowDraw)

Self& Self::SetType(GachaType) { return NotBuiltYet("the reveal of a draw"), *this; }
Self& Self::SetAuto(bool) { return *this; }
Self& Self::SetSkip(bool) { return *this; }
Self& Self::SetCurrency(CurrencyType) { return *this; }
Self& Self::SetGacha(const std::vector<GachaModel::Drawn>&) { return *this; }
void Self::SetEnd() {}
bool Self::isTicket() const { return false; }
