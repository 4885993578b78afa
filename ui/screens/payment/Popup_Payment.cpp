#include "ui/screens/payment/Popup_Payment.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/server/SystemManager.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreOrders.h"
#include "ui/kit/buttons/ButtonSet.h"

COMPONENT(Popup_Payment)

namespace {

bool AskWhetherHeBuys(const PaymentWanted& wanted) {
  const auto popup = PopupConnector::Show<Popup_Payment>();
  if (popup) popup->Set(wanted);
  return static_cast<bool>(popup);
}

}  // namespace

ANSWERS(PaymentWanted, AskWhetherHeBuys)

Popup_Payment& Popup_Payment::Set(const PaymentWanted& wanted) {
  // Whoever was asked before has not bought.
  Tell(PaymentChoice::Cancel);
  onChoice = wanted.onChoice;
  const bool canPay = wanted.goods.price <= wanted.left;
  goods->SetText(wanted.goods.title);
  price->SetText(StoreOrders::PriceText(wanted.goods.price));
  info->SetText(Tandrel::StringUtil::GetString(canPay ? "payment_info" : "payment_too_little",
                                               StoreOrders::PriceText(wanted.left)));
  buy->SetTooDear(!canPay);
  developers->SetActive(canPay && SystemManager::isDevBuild());
  return *this;
}

void Popup_Payment::Choose(PaymentChoice choice) {
  Hide();
  Tell(choice);
  // What he has ordered says so.
  BottomConnector::Refresh();
  PopupConnector::Refresh();
}

void Popup_Payment::Tell(PaymentChoice choice) {
  if (const auto tell = std::exchange(onChoice, nullptr)) tell(choice);
}
