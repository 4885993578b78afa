/*
 * Fills the missions and goods of MissionEvent from the tables of the event's group, and sells the
 * goods for their cost. The base decides when a run is new and whether a purchase may go ahead;
 * Purchase then pays, gives and counts, in that order.
 */
#include "liveops/events/GameEvent_MissionShop.h"

#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventMissionShopMission.h"
#include "tables/events/DB_EventMissionShopShop.h"
#include "tables/items/CurrencyType.h"

std::vector<MissionEvent::Mission> GameEvent_MissionShop::GetMissions() const {
  std::vector<Mission> missions;
  for (const auto& row : GameEventModel::GetMissionShopMissionList(data()->eventGroup()))
    missions.push_back({row->name(), row->titleLocalizationKey(), row->requirement(),
                        row->requirementValue(), row->questType() == Orvik::QuestType::daily,
                        row->reward()});
  return missions;
}

std::vector<MissionEvent::Goods> GameEvent_MissionShop::GetGoods() const {
  std::vector<Goods> goods;
  for (const auto& row : GameEventModel::GetMissionShopShopList(data()->eventGroup()))
    goods.push_back({row->name(), row->cost(), row->limitCount()});
  return goods;
}

void GameEvent_MissionShop::ResetShop() {
  // Coins left over are taken off before the base sets the purchase counts to zero; when there are
  // none, nothing is booked.
  const int64_t coins = CurrencyModel::GetCount(CurrencyType::MissionShopCoin);
  if (coins > 0) CurrencyModel::Add(CurrencyType::MissionShopCoin, -coins, "Reset_Event");
  MissionEvent::ResetShop();
}

GameEventInfo::Items GameEvent_MissionShop::Purchase(const std::string& item) {
  if (!CheckPurchase(item)) return {};
  constexpr const char* reason = "Event_MissionShop_Purchase";
  const auto row = GameEventModel::GetMissionShopShop(item);
  // Only CheckPurchase looks at the limit and at whether the cost can be paid, so it has to come
  // before this.
  InventoryModel::PayCosts(row->cost(), reason, false);
  Items result;
  for (const auto& [name, amount] : row->reward())
    InventoryModel::AddItemInResult(result, name, amount);
  InventoryModel::AddInventoryItem(result, reason);
  CountPurchase(item, reason);
  return result;
}
