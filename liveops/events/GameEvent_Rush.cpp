/*
 * Fills MissionEvent from the rush tables and leaves the selling to the store. Purchase only
 * checks and hands over the product; the count goes up when StoreModel reports through
 * onPurchased, to which the constructor subscribes. A new run sets back the event's own counts and
 * also the older ones of the store.
 */
#include "liveops/events/GameEvent_Rush.h"

#include "framework/saved/UserInfoValueWithDate.h"
#include "game/save/parts/SavedPart.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/store/StoreModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventRush.h"
#include "tables/events/DB_EventRushShop.h"

GameEvent_Rush::GameEvent_Rush(std::string identifier) : MissionEvent(std::move(identifier)) {
  StoreModel::onPurchased += {this, &GameEvent_Rush::OnPurchased};
}

std::vector<MissionEvent::Mission> GameEvent_Rush::GetMissions() const {
  std::vector<Mission> missions;
  for (const auto& row : GameEventModel::GetRushQuestList(data()->eventGroup()))
    missions.push_back({row->name(), row->titleLocalizationKey(), row->requirement(),
                        row->requirementValue(), false, row->reward()});
  return missions;
}

std::vector<MissionEvent::Goods> GameEvent_Rush::GetGoods() const {
  std::vector<Goods> goods;
  for (const auto& row : GameEventModel::GetRushPackageList(data()->eventGroup()))
    goods.push_back({row->name(), {}, row->buyLimitCount()});
  return goods;
}

void GameEvent_Rush::ResetShop() {
  MissionEvent::ResetShop();
  for (const auto& row : GameEventModel::GetRushPackageList(data()->eventGroup())) {
    const auto bought = StoreModel::GetInfo(row->package());
    // What the store dates from the start of this run onwards belongs to it, and keeps its count
    // there.
    if (bought && bought->value > 0 && bought->date() < startDate)
      bought->Set(DateTimeUtil::Now(), 0, "Reset_Event");
  }
  SavedPart::SaveToServer(SaveType::Purchase, SavePriority::Middle);
}

bool GameEvent_Rush::Purchase(const std::string& package, Callback<void()> onComplete) {
  // An unknown name stops at CheckPurchase, so the row is looked up only for one that is among the
  // goods.
  return CheckPurchase(package) &&
         StoreModel::Purchase(GameEventModel::GetRushPackage(package)->package(),
                              std::move(onComplete));
}

void GameEvent_Rush::OnPurchased(const std::string& product) {
  // The store reports its own product, while the limit is counted under the row's name; a product
  // that is in no row changes nothing.
  for (const auto& row : GameEventModel::GetRushPackageList(data()->eventGroup()))
    if (row->package() == product) CountPurchase(row->name(), "Purchase_Rush_Package");
}
