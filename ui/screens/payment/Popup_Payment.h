#pragma once

#include "liveops/store/PocketStore.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Text;

// The sheet of the store: names goods and price, and asks whether he buys. However it goes, it
// tells one choice, once.
class Popup_Payment : public PopupOf<Popup_Payment> {
 public:
  Ref<Text> goods;
  Ref<Text> price;
  // That no money is taken, and what is left this month.
  Ref<Text> info;
  Ref<ButtonSet> buy;
  Ref<SceneObject> developers;
  FIELDS_OF(BasePopup, goods, price, info, buy, developers)
  METHODS_OF(BasePopup, OnClickBuy, OnClickRefuse, OnClickPayLater, OnClickPayTwice)

  Popup_Payment& Set(const PaymentWanted& wanted);

 protected:
  // Also when all popups are closed at once, or the scene changes.
  void OnDestroy() override { Tell(PaymentChoice::Cancel); }

 private:
  void Choose(PaymentChoice choice);
  void Tell(PaymentChoice choice);
  void OnClickBuy() { Choose(PaymentChoice::Buy); }
  void OnClickRefuse() { Choose(PaymentChoice::Refuse); }
  void OnClickPayLater() { Choose(PaymentChoice::PayLater); }
  void OnClickPayTwice() { Choose(PaymentChoice::PayTwice); }

  Callback<void(PaymentChoice)> onChoice;
};
