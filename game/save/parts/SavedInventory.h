#pragma once

#include "game/save/parts/SavedPart.h"
#include "tables/common/AttributeType.h"

class UserEquipItem;
class UserInfoAfk;
class UserInfoColleague;
class UserInfoInventoryItem;
class UserInfoLong;

// What the player owns and wears.
struct SavedInventory : SavedPart {
  static constexpr SaveType saveType = SaveType::Inventory;
  static SavedInventory& Instance();
  SavedInventory();

  // How many skills and spirit stones can be worn.
  static constexpr int SKILL_LENGTH = 6;
  static constexpr int SPIRITSTONE_LENGTH = 6;

  RecordList<UserInfoColleague> colleagues;
  RecordList<UserInfoInventoryItem> inventoryItems;
  // Those that this version of the game does not know. They stay in the save: another may.
  RecordList<UserInfoInventoryItem> unknownItems;
  RecordList<UserInfoLong> inventoryEtc;
  std::vector<std::string> newItemList;
  RecordList<UserEquipItem> equippedItems;
  RecordPtr<UserInfoAfk> afk;
  RecordPtr<UserInfoAfk> afkBonus;

  // Marks an identifier as new; false when it is already.
  bool AddNew(std::string_view identifier);
  bool IsNew(std::string_view identifier) const;
  bool RemoveNew(std::string_view identifier);

  // That of the costume the hero wears; neutral without one.
  AttributeType attributeType() const;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};
