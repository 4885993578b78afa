#include "ui/screens/items/Popup_CurrencyInfo.h"

#include <algorithm>
#include <memory>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/fronts/ShortcutModel.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "liveops/store/StoreModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/screens/store/StoreCard.h"

COMPONENT(Popup_CurrencyInfo)
COMPONENT(UI_CurrencyInfoItem)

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
                           self.Raise(PopupEventType::ShortcutMove, way);
                         }};
  }
  _Refresh();
  return *this;
}

BasePopup& Popup_CurrencyInfo::_Refresh() {
  if (identifier.empty()) return *this;
  const std::string offer = OfferOf(*CurrencyModel::GetData(identifier));
  package->Owner().SetActive(!offer.empty());
  if (!offer.empty()) package->Set(offer).SetEvent({this, &Popup_CurrencyInfo::OnPackage});
  return *this;
}

void Popup_CurrencyInfo::OnPackage(BottomEventDataPtr data, BottomEventType type) {
  Raise(type == BottomEventType::BuyIAP ? PopupEventType::BuyInAppItem
                                        : PopupEventType::InventoryInfo,
        data->value);
}

void UI_CurrencyInfoItem::Set(const std::string& place) {
  identifier = place;
  icon->SetSprite(SpriteResourceModel::GetSprite(ShortcutModel::GetInventoryIcon(place)));
  title->SetKey(ShortcutModel::GetInventoryLocalText(place));
  button->SetActive(ShortcutModel::IsMove(place));
}
