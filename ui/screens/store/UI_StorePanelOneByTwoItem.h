#pragma once

#include "ui/screens/store/StoreCard.h"

class Box;
class Skeleton;

// A costume, worn by the hero.
class UI_StorePanelOneByTwoItem : public StoreCard {
 public:
  Ref<Skeleton> character;
  // Tells what the costume gives.
  Ref<SceneObject> info;
  Ref<Box> tooltipParent;
  FIELDS_OF(StoreCard, character, info, tooltipParent)
  METHODS_OF(StoreCard, OnClickInfo)

  BaseMenuPageStorePanelItem& _Refresh() override;

 private:
  std::string Costume() const;
  void OnClickInfo();
};
