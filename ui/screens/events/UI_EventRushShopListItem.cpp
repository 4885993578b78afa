#include "ui/screens/events/UI_EventRushShopListItem.h"

#include "engine/content/ContentType.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/fronts/ShortcutModel.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_EventRushShop.h"
#include "ui/screens/store/StoreCard.h"

COMPONENT(UI_EventRushShopListItem)

void UI_EventRushShopListItem::Show() {
  const auto row = GameEventModel::GetRushPackage(record->identifier);
  card->Set(row->package())
      .SetLimit(GameEventModel::GetPurchaseInfo(record->identifier)->value, row->buyLimitCount())
      .SetEvent({this, &UI_EventRushShopListItem::OnCard});
}

void UI_EventRushShopListItem::OnCard(const BottomEventDataPtr& data, BottomEventType type) {
  if (type == BottomEventType::InventoryInfo)
    ShortcutModel::Move(ShortcutType::InventoryInfo, data->value);
  else
    OnClick();
}
