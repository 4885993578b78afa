#pragma once

#include <vector>

#include "ui/kit/pages/PageOf.h"

class UI_GachaItem;

// All kinds of draws, a card for each.
class Page_Store_Gacha : public PageOf<Page_Store_Gacha, BaseMenuPageStore> {
 public:
  std::vector<Ref<UI_GachaItem>> items;
  FIELDS(items)

  BaseMenuPageStore& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnEvent(BottomEventDataPtr data, BottomEventType type) { Raise(type, std::move(data)); }
};
