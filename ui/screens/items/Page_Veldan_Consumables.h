#pragma once

#include "ui/kit/pages/PageOf.h"

class ScrollList;
class ScrollRecord;

// All that the player has to use up.
class Page_Veldan_Consumables : public PageOf<Page_Veldan_Consumables, BaseMenuPageVeldan> {
 public:
  Ref<SceneObject> empty;
  Ref<ScrollList> scroll;
  FIELDS(empty, scroll)

  BaseMenuPageVeldan& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
};
