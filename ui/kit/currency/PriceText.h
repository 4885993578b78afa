#pragma once

#include <string>

#include "engine/system/BigInteger.h"
#include "engine/ui/ButtonText.h"
#include "tables/items/CurrencyType.h"

// A price, on its button or by itself: red while the player has too little.
//
//   <ButtonSet type="Yellow" onClick="OnClickBuy"><PriceText id="price"/></ButtonSet>
class PriceText : public ButtonText {
 public:
  void SetPrice(CurrencyType value, const BigInteger& howMuch);
  // For what costs no currency: "Free", "$4.99".
  void SetWords(const std::string& words);
  bool CanPay() const;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Show();

  CurrencyType type = CurrencyType::NONE;
  BigInteger amount;
};
