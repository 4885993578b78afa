#pragma once

#include "ui/screens/store/StoreCard.h"

class Image;

// As wide as the shelf: a package, on a ground of its own if it has one.
class UI_StorePanelLimtedItem : public StoreCard {
 public:
  Ref<Image> background;
  FIELDS_OF(StoreCard, background)

  BaseMenuPageStorePanelItem& _Refresh() override;
};
