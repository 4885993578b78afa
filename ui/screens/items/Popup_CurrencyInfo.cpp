#include "ui/screens/items/Popup_CurrencyInfo.h"

#include <algorithm>
#include <memory>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/text/NumberDisplay.h"
#include "framework/text/StringUtil.h"
#include "framework/ui/SpriteResourceModel.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "services/store/StoreModel.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/shortcuts/ShortcutModel.h"

COMPONENT(Popup_CurrencyInfo)
COMPONENT(UI_CurrencyInfoItem)
COMPONENT(UI_CurrencyInfoPackage)

using Tandrel::StringUtil;

namespace {

// The first that he may have now; empty when there is none.
std::string OfferOf(const DB_InventoryCurrency& currency) {
  for (const std::string& product : {currency.currencyPackage1(), currency.currencyPackage2()})
    if (!product.empty() && product != "None" && StoreModel::CanPurchase(product)) return product;
  return "";
}

}  // namespace

Popup_CurrencyInfo& Popup_CurrencyInfo::Set(const std::string& currency) {
  identifier = currency;
  const auto row = CurrencyModel::GetData(currency);
  frame->SetTitle(InventoryModel::GetLocalText(currency));
  box->Set()
      .SetIcon(InventoryModel::GetIcon(currency))
      .SetGrade(InventoryModel::GetGrade(currency));
  info->SetKey(row->explainLocalizationKey());
  const InventoryShortcutType places[] = {row->shotcutUI1(), row->shotcutUI2(), row->shotcutUI3(),
                                          row->shotcutUI4()};
  for (size_t i = 0; i < items.size(); ++i) {
    const auto place = places[i];
    const bool isThere = place > InventoryShortcutType::None && place < InventoryShortcutType::End;
    items[i]->Owner().SetActive(isThere);
    if (!isThere) continue;
    items[i]->Set(EnumName(place));
    items[i]->onEvent = {this, [](Popup_CurrencyInfo& self, const std::string& way) {
                           self.RaiseAbout(PopupEventType::ShortcutMove, way);
                         }};
  }
  _Refresh();
  return *this;
}

BasePopup& Popup_CurrencyInfo::_Refresh() {
  if (identifier.empty()) return *this;
  const std::string offer = OfferOf(*CurrencyModel::GetData(identifier));
  package->Owner().SetActive(!offer.empty());
  if (offer.empty()) return *this;
  package->Set(offer);
  package->onEvent = {this, [](Popup_CurrencyInfo& self, const PopupEventDataPtr& data,
                               PopupEventType type) { self.Raise(type, data); }};
  return *this;
}

void Popup_CurrencyInfo::RaiseAbout(PopupEventType type, const std::string& value) {
  auto data = std::make_shared<PopupEventData>();
  data->identifier = value;
  Raise(type, data);
}

void UI_CurrencyInfoItem::Set(const std::string& place) {
  identifier = place;
  icon->SetSprite(SpriteResourceModel::GetSprite(ShortcutModel::GetInventoryIcon(place)));
  title->SetKey(ShortcutModel::GetInventoryLocalText(place));
  button->SetActive(ShortcutModel::IsMove(place));
}

void UI_CurrencyInfoPackage::Set(const std::string& product) {
  identifier = product;
  itemName->SetText(StoreModel::GetLocalText(product));
  price->SetText(StoreModel::GetPriceText(product));
  const int tag = StoreModel::GetValueTag(product);
  bonus->SetActive(tag > 0);
  bonusValue->SetText(Format("{0}% {1}", tag, StringUtil::GetString("product_value_tag")));

  // Packages of gold and seeds are worth what the world tree makes of them.
  OrderedMap<BigInteger> content;
  for (const auto& [item, count] : StoreModel::GetItems(product)) {
    const auto [given, amount] = ItemGrant::Unpack(item, count);
    content[given] += amount;
  }
  size_t shown = 0;
  for (const auto& [item, amount] : content) {
    if (shown == items.size()) break;
    auto& tile = *items[shown++];
    tile.Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
    tile.SetCount(Tandrel::NumberDisplay::Divided(amount))
        .SetEvent({this, [item = item](UI_CurrencyInfoPackage& self) {
                     self.RaiseAbout(PopupEventType::InventoryInfo, item);
                   }});
  }
  for (size_t i = 0; i < items.size(); ++i) items[i]->Owner().SetActive(i < shown);
}

void UI_CurrencyInfoPackage::RaiseAbout(PopupEventType type, const std::string& value) {
  auto data = std::make_shared<PopupEventData>();
  data->identifier = value;
  onEvent(data, type);
}
