#include "services/events/GameEvent_MissionShop.h"

#include <algorithm>

#include "framework/saved/UserInfoValueWithDate.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPart.h"
#include "game/text/StringUtil.h"
#include "services/events/GameEventModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventMissionShopMission.h"
#include "tables/events/DB_EventMissionShopShop.h"

namespace {

// Why it cannot be bought, as the key of a text; null when it can.
const char* Hindrance(const GameEvent_MissionShop& event, const std::string& item) {
  const auto row = GameEventModel::GetMissionShopShop(item);
  if (!event.isOn() || !row) return "toast_purchase_limit";
  const bool isAffordable = std::ranges::all_of(row->cost(), [](const auto& part) {
    return CurrencyModel::IsPurchasable(part.first, part.second);
  });
  if (!isAffordable) return "toast_lack_currency";
  const bool isLeft = GameEventModel::GetPurchaseInfo(item)->value < row->limitCount();
  return isLeft ? nullptr : "toast_purchase_limit";
}

}  // namespace

std::vector<MissionEvent::Mission> GameEvent_MissionShop::GetMissions() const {
  std::vector<Mission> missions;
  for (const auto& row : GameEventModel::GetMissionShopMissionList(data()->eventGroup()))
    missions.push_back({row->name(), row->titleLocalizationKey(), row->requirement(),
                        row->requirementValue(), row->questType() == Orvik::QuestType::daily,
                        row->reward()});
  return missions;
}

std::vector<std::string> GameEvent_MissionShop::GetGoods() const {
  std::vector<std::string> goods;
  for (const auto& row : GameEventModel::GetMissionShopShopList(data()->eventGroup()))
    goods.push_back(row->name());
  return goods;
}

void GameEvent_MissionShop::ResetShop() {
  const int64_t coins = CurrencyModel::GetCount(CurrencyType::MissionShopCoin);
  if (coins > 0) CurrencyModel::Add(CurrencyType::MissionShopCoin, -coins, "Reset_Event");
  MissionEvent::ResetShop();
}

bool GameEvent_MissionShop::CanPurchase(const std::string& item) const {
  return !Hindrance(*this, item);
}

GameEventInfo::Items GameEvent_MissionShop::Purchase(const std::string& item) {
  Refresh();
  Items result;
  if (const char* hindrance = Hindrance(*this, item)) {
    ToastMessageConnector::Message(Tandrel::StringUtil::GetString(hindrance));
    return result;
  }
  constexpr const char* reason = "Event_MissionShop_Purchase";
  const auto row = GameEventModel::GetMissionShopShop(item);
  InventoryModel::PayCosts(row->cost(), reason);
  for (const auto& [name, amount] : row->reward())
    InventoryModel::AddItemInResult(result, name, amount);
  InventoryModel::AddInventoryItem(result, reason);
  const auto bought = GameEventModel::GetPurchaseInfo(item);
  bought->Set(DateTimeUtil::Now(), bought->value + 1, reason);
  SavedPart::SaveToServer(SaveType::GameEvent, SavePriority::High);
  return result;
}
