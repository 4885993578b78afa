#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/system/BigInteger.h"
#include "framework/text/E_DisplayType.h"
#include "game/items/EquippedType.h"

class StatusConnector;
class UserInfoInventoryItem;
class UserInfoModel;
enum class InventoryType : int;

// What gear gives to the hero's stats: one stat for owning it, a second while it is worn. See
// EquipmentModel. Where no level is given, the player's counts.
class GearStats {
 public:
  // Pushes what owned and worn items give: all equipment and costumes, or one kind, which may also
  // be skills or spirit stones.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector,
                        InventoryType kind);
  static void SetStatus(InventoryType kind);
  // The same for one item, when no other has changed.
  static void SetStatus(const UserInfoInventoryItem& record);
  // Takes back what an item gave that has left its slot.
  static void SetRemoveEquipStatus(const std::string& type, const std::string& idetifier,
                                   const std::string& originalId, std::string_view eventName);
  // The battle power that he would have if he wore that item of his.
  static BigInteger PowerWith(const std::string& identifier);

  // --- While it is worn ---

  static std::string GetEquipStatus(std::string_view identifier);
  static std::string GetEquipStatusName(std::string_view identifier);
  static E_DisplayType GetEquipStatusType(std::string_view identifier);
  static float GetEquipStatusMinValue(std::string_view identifier);
  static float GetEquipStatusIncreaseValue(std::string_view identifier);
  static float GetEquipStatusValue(std::string_view identifier);
  static float GetEquipStatusValue(std::string_view identifier, int64_t level);
  static float GetNowEquipEquipStatusValue(EquippedType slot);
  // "Attack +120"
  static std::string GetEquipStatusInfo(std::string_view identifier);
  static std::string GetEquipStatusInfo(std::string_view identifier, int64_t level);
  static std::string GetEquipStatusInfoColorText(std::string_view identifier);

  // --- While it is owned ---

  static std::string GetOwnStatus(std::string_view identifier);
  static std::string GetOwnStatusName(std::string_view identifier);
  static E_DisplayType GetOwnStatusType(std::string_view identifier);
  static float GetOwnStatusMinValue(std::string_view identifier);
  static float GetOwnStatusIncreaseValue(std::string_view identifier);
  static float GetOwnStatusIncreaseMaxLevelValue(std::string_view identifier);
  // On top for an item that the player has at its highest level, whatever level is asked for.
  static float CalcMaxLevelBonus(std::string_view identifier);
  static double CalcOwnStatusValue(std::string_view identifier);
  static double CalcOwnStatusValue(std::string_view identifier, int64_t level);
  static std::string GetOwnStatusInfo(std::string_view identifier);
  static std::string GetOwnStatusInfo(std::string_view identifier, int64_t level);
  static std::string GetOwnStatusInfoColorText(std::string_view identifier);

  // All that the player owns, of one kind or of all equipment.
  static double CalcTypeTotalValue(InventoryType kind);
  static double CalcOwnStatusTotalValue();
  static std::string GetOwnStatusTotalInfo(InventoryType kind);
};
