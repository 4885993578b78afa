#pragma once

#include "ui/screens/store/StoreCard.h"

// Three in a row: what is small, and bought often.
class UI_StorePanelOneByThreeItem : public StoreCard {
 public:
  // What comes with the first of a pack of rubies.
  Ref<SceneObject> bonus;
  Ref<Text> bonusValue;
  FIELDS_OF(StoreCard, bonus, bonusValue)

  BaseMenuPageStorePanelItem& _Refresh() override;
};
