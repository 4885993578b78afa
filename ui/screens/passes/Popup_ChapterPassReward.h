#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/FoldingPopup.h"

class StorePrice;
namespace Tandrel {
class ItemBox;
}

// What a chapter's pass brings in all, for whoever has touched something that needs it.
class Popup_ChapterPassReward : public FoldingPopupOf<Popup_ChapterPassReward> {
 public:
  std::vector<Ref<Tandrel::ItemBox>> boxes;
  Ref<StorePrice> button;
  FIELDS_OF(FoldingPopupOf, boxes, button)
  METHODS_OF(BasePopup, OnClick)

  static void Open(const std::string& pass);

  Popup_ChapterPassReward& Set(const std::string& pass);
  BasePopup& _Set(const std::string& pass) override { return Set(pass); }
  BasePopup& _Refresh() override;

 private:
  void OnClick();

  std::string identifier;
};
