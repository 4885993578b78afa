#include "ui/screens/gacha/Popup_GachaAD.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "progression/gacha/GachaModel.h"
#include "ui/kit/popup/PopupConnector.h"
#include "ui/kit/shortcuts/ShortcutModel.h"

COMPONENT(Popup_GachaAD)

namespace {

bool OfferDraw(const AdGachaOffered& offer) {
  const auto popup = PopupConnector::Show<Popup_GachaAD>();
  if (!popup) return false;
  popup->SetType(offer.gacha).SetEvent([offer](const auto&, PopupEventType choice) {
    if (choice == PopupEventType::FocusSpecialShop)
      ShortcutModel::Move(ShortcutType::FocusSpecialShop);
    if (choice == PopupEventType::Confirm && GachaModel::GoAdGacha(offer.gacha, offer.callback))
      offer.callback();
  });
  return true;
}

}  // namespace

ANSWERS(AdGachaOffered, OfferDraw)

Popup_GachaAD& Popup_GachaAD::SetType(GachaType) {
  return NotBuiltYet("the offer of a draw for an ad"), *this;
}
