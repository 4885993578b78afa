#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/IndexedMap.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/saved/RecordPtr.h"
#include "game/items/EquippedType.h"
#include "tables/common/InventoryType.h"
#include "tables/layer/RowPtr.h"

class DB_EquipStatusView;
class DB_EquipmentView;
class UserEquipItem;
class UserInfoInventoryItem;

// What gear there is and what the player has of it. See EquipmentModel.
class GearItems {
 public:
  using ItemList = std::vector<RowPtr<DB_EquipmentView>>;
  // Hears of every change of an item's copies.
  using CountListener = IUserInfoInventory::LongChanged::Listener;

  // --- What there is ---

  static const ItemList& DataMap();
  // Of items that do not exist there is nothing to read: asking for more ends the callback.
  static RowPtr<DB_EquipmentView> GetEquipmentView(std::string_view identifier);
  // None for skills and spirit stones: they do nothing to the stats of who wears them.
  static RowPtr<DB_EquipStatusView> GetEquipStatusView(std::string_view identifier);

  // By rank.
  static const ItemList& GetEquipmentItemList(InventoryType kind);
  // For the slots of weapon, armour, ring and necklace.
  static const ItemList& GetEquipmentItemList(EquippedType slot);
  // Only what is released, by rank.
  static std::vector<std::string> GetEquipmentIDList(InventoryType kind);
  // Rows of one table of equipment or costumes; none of other kinds.
  static int GetCount(InventoryType kind);
  static std::string GetName(InventoryType kind, int index);

  // The table of equipment or costumes that the item stands in.
  static std::string GetTableName(std::string_view name);

  static int64_t GetMaxLevel(std::string_view identifier);
  static int GetGrade(std::string_view identifier);
  // Of the item in the slot; 1 for an empty one.
  static int GetGrade(EquippedType slot);
  static std::string GetIcon(std::string_view identifier);
  static std::string GetIcon(EquippedType slot);

  static InventoryType GetInventoryItemType(std::string_view identifier);
  // The slot that takes the item. Skills and spirit stones have six: theirs is the flag. None for
  // what is not worn.
  static EquippedType GetEquipmentType(std::string_view identifier);
  // What the slot takes, whichever of the six it is; NONE for slots of other things.
  static InventoryType GetKind(EquippedType slot);

  // --- What the player has ---

  // Whether the game has come to that kind.
  static bool IsOpen(InventoryType kind);
  static const IndexedMap<RecordPtr<UserInfoInventoryItem>>& InventoryMap();
  // Made when missing, at level 0, which is not owned. None for what is no gear.
  static RecordPtr<UserInfoInventoryItem> GetEquipment(std::string_view identifier);
  // 0 for what he does not own.
  static int GetEquipLevel(std::string_view identifier);
  static int GetEquipLevel(EquippedType slot);

  // The "new" marks: of this run, and the lasting one, which is saved.
  static bool GetNew(std::string_view identifier);
  static void SetNew(std::string_view identifier, bool isNew);
  static void TurnOffNew(InventoryType kind);
  static bool GetNewReal(std::string_view identifier);
  static void SetNewReal(std::string_view identifier, bool isNew);
};
