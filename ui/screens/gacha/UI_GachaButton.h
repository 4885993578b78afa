#pragma once

#include "engine/core/Component.h"
#include "tables/gacha/GachaType.h"

class PriceText;
class Text;

// The button for so many draws at once: of how many, and what pays for them just now, the kind's
// tickets or rubies.
class UI_GachaButton : public Component {
 public:
  int count = 10;
  Ref<Text> label;
  Ref<PriceText> price;
  FIELDS(count, label, price)

  void Set(GachaType type);
};
