#include "game/items/ItemGrant.h"

#include "engine/core/Log.h"
#include "engine/system/Numbers.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/server/FirebaseManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/town/DB_FieldWorldTree.h"

namespace {

void Changed(std::string_view identifier, bool isNew) {
  auto& userInfo = UserInfoModel::Instance();
  if (isNew) userInfo.AddNew(identifier);
  userInfo.SaveToServer(SaveType::Inventory, SavePriority::Middle);
}

// Copies of an item with levels. The first makes it the player's, at level 1.
void GiveCopies(std::string_view identifier, int64_t amount, std::string_view eventName) {
  Tandrel::GameManager::Instance().ReadyBattlePower();
  const auto record = InventoryModel::GetUserInfoInventoryItemToAdd(identifier);
  // Who pays with what he never had shall not own it for that.
  const bool isFirst = amount > 0 && record->level < 1;
  if (isFirst) record->SetNew();
  record->Add(amount, eventName);
  // Further copies alone change no stat.
  if (isFirst) EquipmentModel::SetStatus(*record);
  Changed(identifier, record->isNewItem);
}

void GiveCount(std::string_view identifier, int64_t amount, std::string_view eventName) {
  Tandrel::GameManager::Instance().ReadyBattlePower();
  InventoryModel::GetUserInfoEtcToAdd(identifier)->SetNew().Add(amount, eventName);
  Changed(identifier, true);
}

void GiveCurrency(std::string_view identifier, const BigInteger& amount,
                  std::string_view eventName) {
  CurrencyModel::Add(CurrencyModel::ToCurrencyType(identifier), amount, eventName);
}

void LogItem(std::string_view identifier, int64_t amount, std::string_view eventName) {
  FirebaseManager::Instance().LogItemData(identifier, amount, eventName);
}

}  // namespace

void ItemGrant::Give(std::string_view identifier, int64_t amount, std::string_view eventName) {
  const auto row = InventoryModel::GetInventoryView(identifier);
  if (!row) return Log::Error("항목없음: " + std::string(identifier));

  switch (row->inventoryType()) {
    case InventoryType::Currency:
    case InventoryType::MissionShopCoin:
      return GiveCurrency(identifier, amount, eventName);

    case InventoryType::SpiritStone:
    case InventoryType::Skill:
    case InventoryType::Weapon:
    case InventoryType::Armor:
    case InventoryType::Ring:
    case InventoryType::Necklace:
      return GiveCopies(identifier, amount, eventName);
    case InventoryType::CharacterCostume:
      GiveCopies(identifier, amount, eventName);
      return LogItem(identifier, amount, eventName);

    case InventoryType::Treasure:
      GiveCount(identifier, amount, eventName);
      StatusConnector::Instance()->RefreshOrigin(StatusOriginType::treasure);
      return LogItem(identifier, amount, eventName);
    case InventoryType::Consumable:
      if (const auto [item, count] = Unpack(identifier, amount); item != identifier)
        return GiveCurrency(item, count, eventName);
      [[fallthrough]];
    case InventoryType::RandomBox:
    case InventoryType::MinuteItem:
    case InventoryType::ProfileIcon:
    case InventoryType::ProfileFrame:
      GiveCount(identifier, amount, eventName);
      return LogItem(identifier, amount, eventName);

    case InventoryType::Colleague:
      ColleagueModel::AddNewColleague(identifier);
      return LogItem(identifier, amount, eventName);

    case InventoryType::NONE:
    case InventoryType::Equipment_Flag:
      return Log::Error("잘못된 값 들어옴: " + std::string(identifier));
    case InventoryType::Produce:
      return Log::Error("이렇게 들어오면 안됨: " + std::string(identifier));
    default:
      return Log::Error("지원되지 않는 인벤토리 타입: " + std::string(identifier));
  }
}

std::pair<std::string, BigInteger> ItemGrant::Unpack(std::string_view identifier,
                                                     const BigInteger& amount) {
  if (identifier == "CurrencyGoldPackage")
    return {"Gold", amount * WorldTree()->goldPackageMultiplier()};
  if (identifier == "CurrencySeedPackage")
    return {"Seed", amount * ToInt64(WorldTree()->productionValue())};
  return {std::string(identifier), amount};
}

RowPtr<DB_FieldWorldTree> ItemGrant::WorldTree() {
  const int64_t level = UserInfoModel::Instance().worldTree->value;
  return DB_FieldWorldTree::GetEntity("WorldTreeLevel" + std::to_string(level));
}
