#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/IndexedMap.h"
#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoLong.h"
#include "game/items/EquippedType.h"
#include "game/items/Price.h"
#include "tables/common/InventoryType.h"
#include "tables/layer/RowPtr.h"

class DB_EquipmentArmor;
class DB_EquipmentNecklace;
class DB_EquipmentRing;
class DB_EquipmentWeapon;
class DB_InventoryConsumable;
class DB_InventoryCurrency;
class DB_InventoryView;
class InventorySystemSO;
class UserEquipItem;
class UserInfoInventoryItem;
enum class CurrencyType : int;

// What items are, which of them the player has, and which are worn. An item is its row's name.
//
// Where the player's amount lives depends on the item's kind: gold and currencies in records of
// their own; equipment, skills and spirit stones as items with copies and a level; all else (the
// "etc" items: treasures, boxes, consumables, profile pictures) as plain counts.
class InventoryModel {
 public:
  static InventorySystemSO& InventorySystem();
  static const IndexedMap<RecordPtr<UserInfoInventoryItem>>& InventoryMap();
  static const IndexedMap<RecordPtr<UserEquipItem>>& equippedMap();
  // Every item there is.
  static const std::vector<RowPtr<DB_InventoryView>>& DataMap();

  // --- What an item is ---

  // None when there is no such item.
  static RowPtr<DB_InventoryView> GetInventoryView(std::string_view identifier);
  static RowPtr<DB_InventoryView> Get(std::string_view identifier);
  static RowPtr<DB_InventoryView> Get(CurrencyType type);
  static std::vector<RowPtr<DB_InventoryView>> GetDataList(InventoryType type);
  // Of an unknown item: empty texts, grade 0, and the kind NONE.
  static std::string GetIcon(std::string_view identifier);
  static std::string GetLocalText(std::string_view identifier);
  static int GetGrade(std::string_view identifier);
  static InventoryType GetInventoryItemType(std::string_view identifier);

  static RowPtr<DB_EquipmentWeapon> GetWeapon(std::string_view identifier);
  static RowPtr<DB_EquipmentArmor> GetArmor(std::string_view identifier);
  static RowPtr<DB_EquipmentRing> GetRing(std::string_view identifier);
  static RowPtr<DB_EquipmentNecklace> GetNacklace(std::string_view identifier);

  static RowPtr<DB_InventoryCurrency> GetCurrency(std::string_view identifier);
  // The keys of the texts that explain them.
  static std::string GetCurrencyInfo(std::string_view identifier);
  static std::string GetConsumablesInfo(std::string_view identifier);
  // How many places the currency names where the player can get it.
  static int GetCurrencyShortcutCount(std::string_view identifier);
  static int GetConsumablesCount();
  static RowPtr<DB_InventoryConsumable> GetConsumablesData(int index);
  static std::string GetConsumablesIdentifier(int index);

  // Whether the game has come far enough for the item to be given out.
  static bool IsValidItem(std::string_view identifier);

  // --- What the player has ---

  // Never for currencies.
  static bool isOwn(std::string_view identifier);
  // Copies of an item, the amount of a currency.
  static int64_t GetMyItemCount(std::string_view identifier);
  // Of treasures and other plain counts the count; 0 for what the player does not have.
  static int64_t GetMyItemLevel(std::string_view identifier);
  // In the order in which the player got them. Only for items with levels.
  static RecordList<UserInfoInventoryItem> GetInventoryItems(InventoryType type);

  // Whether it is owned, with its record; items with levels that the player never had have none.
  static std::pair<bool, RecordPtr<UserInfoInventoryItem>> GetMyItem(std::string_view identifier);
  static std::pair<bool, RecordPtr<UserInfoLong>> GetMyEtcItem(std::string_view identifier);
  // None for an item of another kind.
  static RecordPtr<UserInfoInventoryItem> GetMyItemInfo(std::string_view identifier);
  static RecordPtr<UserInfoLong> GetMyEtcItemInfo(std::string_view identifier);
  // Whatever holds the amount, if it is a T.
  template <class T>
  static RecordPtr<T> GetItem(std::string_view identifier) {
    return GetAnyItem(identifier).template As<T>();
  }
  // Made when missing, to add to.
  static RecordPtr<UserInfoInventoryItem> GetUserInfoInventoryItemToAdd(
      std::string_view identifier);
  static RecordPtr<UserInfoLong> GetUserInfoEtcToAdd(std::string_view identifier);

  // --- Giving and taking, each for a reason that logs and listeners get to see ---

  // A negative amount is taken away.
  static void AddInventoryItem(std::string_view identifier, int64_t amount,
                               std::string_view eventName);
  static void AddInventoryItem(std::string_view identifier, const BigInteger& amount,
                               std::string_view eventName);
  static void AddInventoryItem(const OrderedMap<int64_t>& items, std::string_view eventName);

  // Whether the player has all of it. Never when an amount is negative.
  static bool CanPay(const Price& price);
  // All or nothing: false, and nothing changed, when he cannot pay, and he is told so if wanted.
  static bool PayCosts(const Price& price, std::string_view eventName, bool isShowLack);

  // Sum up a reward to be shown or given. Packages turn into what the player gets for them.
  static void AddItemInResult(OrderedMap<int64_t>& result, std::string_view identifier,
                              int64_t amount);
  static void AddItemInResult(OrderedMap<BigInteger>& result, std::string_view identifier,
                              const BigInteger& amount);
  static void AddItemInResult(RecordList<UserInfoLong>& result, std::string_view identifier,
                              int64_t amount);

  // --- Slots ---

  // Made when missing, empty.
  static RecordPtr<UserEquipItem> GetEquipItem(EquippedType slot);
  // An empty identifier empties the slot.
  static bool SetEquipItem(std::string_view identifier, EquippedType slot);
  // The slot that holds the item, or none.
  static RecordPtr<UserEquipItem> GetUserInfoEquipment(std::string_view identifier);
  static bool UnequipItem(std::string_view identifier);

 private:
  static RecordPtr<UserInfoWithLongValue> GetAnyItem(std::string_view identifier);
};
