#pragma once

#include <vector>

#include "engine/core/OrderedMap.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Image;
class ScrollList;
class Text;
namespace Tandrel {
class ItemBox;
}

struct StorageItemData : ScrollData {
  bool isSelect = false;
};

// What is sold: the numbers of the goods, or none for all of them.
struct ProductSellData : PopupEventData {
  std::vector<int> indexList;
};

// The goods of the farms. A tap picks some to sell, or keeps them from being sold.
class Popup_Storage : public PopupOf<Popup_Storage> {
 public:
  Ref<Text> level;
  Ref<ScrollList> scroll;
  Ref<SceneObject> empty;
  Ref<SceneObject> checkBox;
  Ref<ButtonSet> sell;
  Ref<Text> priceLabel;
  Ref<Text> price;
  Ref<Text> storageCurrent;
  Ref<Image> guage;
  FIELDS_OF(BasePopup, level, scroll, empty, checkBox, sell, priceLabel, price, storageCurrent,
            guage)
  METHODS_OF(BasePopup, OnClickLock, OnClickSell, OnClickLevelUp)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;
  // What a sale has brought flies from its button to the counters.
  void ShowSellEff(const OrderedMap<int64_t>& paid);

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void SetPrice();
  void OnClickLock();
  void OnClickSell();
  void OnClickLevelUp();

  std::vector<std::shared_ptr<StorageItemData>> dataList;
  // Taps lock.
  bool isLock = false;
};

class UI_StorageItem : public RowOf<StorageItemData> {
 public:
  Ref<Tandrel::ItemBox> box;
  FIELDS(box)

 private:
  void Show() override;
};
