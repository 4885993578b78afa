#pragma once

#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "ui/kit/pages/BaseMenuPageStorePanel.h"

class StorePrice;
class StoreTags;
class Text;
namespace Tandrel {
class ItemBox;
}

// The card of a product, wherever something is sold: what it brings, what it costs, how often it
// can still be had and what speaks for it. A tap on its button raises BuyIAP with the product, one
// on an item InventoryInfo with the item.
//
//   <Use template="StoreCard" id="card"/>          as wide as there is room; also StoreCardCenter
//   card->Set("start_pack").SetEvent({this, &Popup_LimitedPackage::OnCard});
//
// Another card is a template of this class, or of one that derives from it. A StorePrice and
// StoreTags are in each, so that all say the same alike.
class StoreCard : public BaseMenuPageStorePanelItem {
 public:
  Ref<Text> itemName;
  // What it brings, as far as there are tiles.
  std::vector<Maybe<Tandrel::ItemBox>> items;
  // For what no tile can say: rights, and what comes later.
  Maybe<Text> note;
  Maybe<Text> limitCount;
  Ref<StorePrice> price;
  Ref<StoreTags> tags;
  // Over what it brings.
  Ref<SceneObject> soldOut;
  FIELDS(itemName, items, note, limitCount, price, tags, soldOut)
  METHODS(OnClick)

  BottomCallback onEvent;

  StoreCard& Set(const std::string& product) { return _Set(product), *this; }
  StoreCard& Refresh() { return _Refresh(), *this; }
  // After Set, for whoever sells it only so often himself.
  StoreCard& SetLimit(int64_t bought, int64_t limit);
  StoreCard& SetEvent(BottomCallback value) { return onEvent = std::move(value), *this; }

  using BaseMenuPageStorePanelItem::_Set;
  BaseMenuPageStorePanelItem& _Set(const std::string& product) override;
  BaseMenuPageStorePanelItem& _Refresh() override;
  BaseMenuPageStorePanelItem& _SetEvent(BottomCallback value) override {
    return SetEvent(std::move(value));
  }

 protected:
  using Content = OrderedMap<BigInteger>;

  const std::string& Product() const { return identifier; }
  // Packages of gold and seeds are worth what the world tree makes of them.
  Content GetContent() const;
  void Raise(BottomEventType type, const std::string& value);

 private:
  void ShowItems();
  void OnClick() { Raise(BottomEventType::BuyIAP, identifier); }

  std::string identifier;
};
