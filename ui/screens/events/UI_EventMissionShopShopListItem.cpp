#include "ui/screens/events/UI_EventMissionShopShopListItem.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_EventMissionShopShop.h"
#include "tables/items/CurrencyType.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/screens/events/EventTiles.h"

COMPONENT(UI_EventMissionShopShopListItem)

using Tandrel::StringUtil;

void UI_EventMissionShopShopListItem::Show() {
  const auto row = GameEventModel::GetMissionShopShop(record->identifier);
  const auto& [item, amount] = *row->reward().begin();
  EventTiles::Show(*icon, item, amount);
  title->SetText(InventoryModel::GetLocalText(ItemGrant::Unpack(item, amount).first));
  cost->SetPrice(row->cost());
  limit->SetText(Format("{0} {1}/{2}", StringUtil::GetString("event_rush_buy_limit"),
                        GameEventModel::GetPurchaseInfo(record->identifier)->value,
                        row->limitCount()));
  // This draws the rest.
  CurrencyModel::Subscribe(CurrencyType::MissionShopCoin,
                           {this, &UI_EventMissionShopShopListItem::OnCoins});
}

UI_EventMissionShopShopListItem::eState UI_EventMissionShopShopListItem::State() const {
  const auto row = GameEventModel::GetMissionShopShop(record->identifier);
  if (GameEventModel::GetPurchaseInfo(record->identifier)->value >= row->limitCount())
    return eState::SoldOut;
  return InventoryModel::CanPay(row->cost()) ? eState::Avaiable : eState::NotAvaiable;
}

void UI_EventMissionShopShopListItem::OnCoins(int64_t coins, int64_t, std::string_view) {
  const eState state = State();
  const auto row = GameEventModel::GetMissionShopShop(record->identifier);
  background->SetSprite(backSprs.at(static_cast<size_t>(state)));
  buy->Owner().SetActive(state != eState::SoldOut);
  soldOut->SetActive(state == eState::SoldOut);
  saving->SetActive(state == eState::NotAvaiable);
  gauge->fill = static_cast<float>(coins) / static_cast<float>(row->cost().begin()->second);
}
