/*
 * Routes what the player gets or loses to the place where its kind is kept. Give looks up the
 * item's row, turns a package into currency, and otherwise hands the amount to the function that
 * ItemKind::all holds for the row's type. GiveCopies and GiveCount fetch the record or have it
 * made, mark it as new where that applies, add the amount and then ask for a save. GiveCurrency
 * leaves all of that to CurrencyModel.
 */
#include "game/items/ItemGrant.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemKind.h"
#include "game/items/ItemPackage.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedBuilding.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/server/FirebaseManager.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/town/DB_FieldWorldTree.h"

namespace {

// The name joins the list of new items before the save is requested, so that the request already
// covers it.
void Changed(std::string_view identifier, bool isNew) {
  auto& userInfo = SavedInventory::Instance();
  if (isNew) userInfo.AddNew(identifier);
  userInfo.SaveToServer(SaveType::Inventory, SavePriority::Middle);
}

std::string WhyNot(InventoryType type) {
  switch (type) {
    case InventoryType::NONE:
    case InventoryType::Equipment_Flag:
      return "an item of no kind: ";
    case InventoryType::Produce:
      return "the town's goods come from its farms alone: ";
    default:
      return "nobody gives items of kind " + EnumName(type) + ": ";
  }
}

}  // namespace

void ItemGrant::Give(std::string_view identifier, int64_t amount, std::string_view eventName) {
  const auto row = InventoryModel::GetInventoryView(identifier);
  if (!row) return Log::Error("there is no item \"" + std::string(identifier) + "\"");
  // A changed name is the sign that a package was opened. The currency is then added directly, and
  // neither the kind's function nor the item log below sees the package.
  if (const auto [item, count] = Unpack(identifier, amount); item != identifier)
    return CurrencyModel::Add(CurrencyModel::ToCurrencyType(item), count, eventName);

  const auto kind = std::ranges::find(ItemKind::all, row->inventoryType(), &ItemKind::type);
  if (kind == ItemKind::all.end())
    return Log::Error(WhyNot(row->inventoryType()) + std::string(identifier));
  kind->give(identifier, amount, eventName);
  if (kind->isLogged) FirebaseManager::Instance().LogItemData(identifier, amount, eventName);
}

void ItemGrant::GiveCurrency(std::string_view identifier, int64_t amount,
                             std::string_view eventName) {
  CurrencyModel::Add(CurrencyModel::ToCurrencyType(identifier), amount, eventName);
}

RecordPtr<UserInfoInventoryItem> ItemGrant::GiveCopies(std::string_view identifier, int64_t amount,
                                                       std::string_view eventName) {
  Tandrel::GameManager::Instance().ReadyBattlePower();
  const auto record = InventoryModel::GetUserInfoInventoryItemToAdd(identifier);
  // Who pays with what he never had shall not own it for that.
  const bool isFirst = amount > 0 && record->level < 1;
  // isFirst is settled before SetNew and Add touch the record. At level 0 an amount of 3 makes it
  // true; an amount of -3, or a level of 1, makes it false.
  if (isFirst) record->SetNew();
  record->Add(amount, eventName);
  // The record's own mark is passed, not isFirst: further copies of an item that is still marked
  // as new list it again.
  Changed(identifier, record->isNewItem);
  // Null tells the caller that the item was owned before or that nothing was gained.
  return isFirst ? record : nullptr;
}

void ItemGrant::GiveCount(std::string_view identifier, int64_t amount, std::string_view eventName) {
  Tandrel::GameManager::Instance().ReadyBattlePower();
  const auto record = InventoryModel::GetUserInfoEtcToAdd(identifier);
  // What is used up is no news.
  const bool isGain = amount > 0;
  if (isGain) record->SetNew();
  record->Add(amount, eventName);
  // A loss must be saved as well, but it adds nothing to the list of new items.
  Changed(identifier, isGain);
}

std::pair<std::string, BigInteger> ItemGrant::Unpack(std::string_view identifier,
                                                     const BigInteger& amount) {
  const auto package = std::ranges::find(ItemPackage::all, identifier, &ItemPackage::item);
  // Zero and negative amounts stay with the package itself, so taking a package away does not
  // become taking money away.
  if (package == ItemPackage::all.end() || amount <= 0) return {std::string(identifier), amount};
  return package->open(amount);
}

RowPtr<DB_FieldWorldTree> ItemGrant::WorldTree() {
  // A saved level below 1 is read as 1, so 0 leads to the row "WorldTreeLevel1".
  const int64_t level = std::max<int64_t>(SavedBuilding::Instance().worldTree->value, 1);
  const auto row = DB_FieldWorldTree::GetEntity("WorldTreeLevel" + std::to_string(level));
  // It may have grown higher in a newer version of the game.
  return row ? row : DB_FieldWorldTree::GetEntity(DB_FieldWorldTree::CountEntities() - 1);
}
