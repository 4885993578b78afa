#include "ui/screens/events/UI_EventRushShopListItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "framework/text/StringUtil.h"
#include "services/events/GameEventModel.h"
#include "tables/events/DB_EventRushShop.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/shortcuts/ShortcutModel.h"
#include "ui/screens/store/StoreCard.h"

COMPONENT(UI_EventRushShopListItem)

using Tandrel::StringUtil;

void UI_EventRushShopListItem::Show() {
  const auto row = GameEventModel::GetRushPackage(record->identifier);
  const int64_t bought = GameEventModel::GetPurchaseInfo(record->identifier)->value;
  card->Set(row->package()).SetEvent({this, &UI_EventRushShopListItem::OnCard});
  // The store itself does not limit it.
  card->limitCount->SetText(Format("{0} {1}/{2}", StringUtil::GetString("event_rush_buy_limit"),
                                   bought, row->buyLimitCount()));
  const bool isSoldOut = bought >= row->buyLimitCount();
  card->soldOut->SetActive(isSoldOut);
  if (!isSoldOut) return;
  card->buy->SetButton(ButtonType::Gray);
  card->price->SetWords(StringUtil::GetString("store_sold_out"));
}

void UI_EventRushShopListItem::OnCard(const BottomEventDataPtr& data, BottomEventType type) {
  if (type == BottomEventType::InventoryInfo)
    ShortcutModel::Move(ShortcutType::InventoryInfo, data->value);
  else
    OnClick();
}
