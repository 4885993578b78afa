#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;
namespace Tandrel {
class ItemBox;
}

// Tells what a currency or a consumable is for.
class Popup_GachaGoodsInfo : public PopupOf<Popup_GachaGoodsInfo> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Text> title;
  Ref<Text> info;
  FIELDS_OF(BasePopup, box, title, info)

  Popup_GachaGoodsInfo& Set(const std::string& identifier);
  BasePopup& _Set(const std::string& identifier) override { return Set(identifier); }
  // In place of the usual words above it.
  Popup_GachaGoodsInfo& SetTitle(const std::string& text);
};
