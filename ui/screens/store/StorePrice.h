#pragma once

#include <string>

#include "ui/kit/buttons/ButtonSet.h"

class PriceText;

// The button that buys a product, with its price, or why it cannot be bought any more. What is
// free, or costs an ad, has a red dot.
//
//   <Use template="StorePrice" id="price" onClick="OnClickBuy"/>
//   price->Set("pass_chapter1");
class StorePrice : public ButtonSet {
 public:
  Ref<PriceText> price;
  // Behind what costs a currency, so that it can be read in red, too.
  Ref<SceneObject> plate;
  Ref<SceneObject> alarm;
  FIELDS_OF(ButtonSet, price, plate, alarm)

  void Set(const std::string& product);
  // Whether it is sold out, his for good, or on its way. Not while he only lacks the currency: then
  // he sees what it would cost.
  static bool IsClosed(const std::string& product);
};
