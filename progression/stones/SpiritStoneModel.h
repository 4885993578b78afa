#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "framework/saved/IUserInfoData.h"
#include "framework/saved/RecordPtr.h"
#include "framework/text/E_DisplayType.h"
#include "game/items/EquippedType.h"
#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"

class DB_SpiritStone;
class StatusConnector;
class UserInfoInventoryItem;
class UserInfoModel;
enum class InventoryType : int;

// The stones that the pet throws: six slots, of which each change shows at once in a battle. They
// gain levels and merge as all gear does, see EquipmentModel.
class SpiritStoneModel {
 public:
  using CountListener = IUserInfoInventory::LongChanged::Listener;

  // Pushes all that owning them gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);

  // --- What there is ---

  static RowPtr<DB_SpiritStone> Get(int index);
  static RowPtr<DB_SpiritStone> Get(std::string_view identifier);
  // By rank.
  static std::vector<RowPtr<DB_SpiritStone>> GetList();
  static int count();
  static std::string GetName(int index);
  static std::string GetName(std::string_view identifier);
  static float GetCoolTime(std::string_view identifier);
  static AttributeType GetType(std::string_view identifier);
  // The names of its attributes.
  static std::vector<std::string> GetTagList(std::string_view identifier);
  // The copies that make one of the next rank, as screens show it.
  static int mergeCost();

  // --- What the player has ---

  // None for a stone that he never had.
  static RecordPtr<UserInfoInventoryItem> GetInfo(std::string_view identifier);
  static RecordList<UserInfoInventoryItem> GetInventoryItems();
  // Those that he owns, the strongest first.
  static RecordList<UserInfoInventoryItem> GetStrongestPowerList(InventoryType kind);
  // Never while spirit stones are closed to him.
  static bool CanLevelUp(std::string_view identifier, const CountListener& listener);
  static void SetSubscribeList(const CountListener& listener);
  static void SetUnSubscribeList(const CountListener& listener);
  static void TurnOffNew();

  // --- The six slots ---

  // `order` is 0 to 5. None for an empty slot.
  static RecordPtr<UserInfoInventoryItem> GetEquippedSpritStoneInfoByOrder(int order);
  static bool HasEmptySlot();
  // Into that slot; out of the one that it was in. False for a stone that he does not own.
  static bool SetEquip(EquippedType slot, std::string_view identifier);
  // Takes it off, or puts it into the first empty slot. False when there is none.
  static bool SetEquip(std::string_view identifier);
  // In place of what that slot holds. False for a stone that is in a slot already.
  static bool SetEquip(std::string_view identifier, EquippedType slot);

  // --- What screens tell about them ---

  static std::string GetSkillInfo(std::string_view identifier);
  static float GetOwnStatusValue(std::string_view identifier);
  static float GetOwnStatusValue(std::string_view identifier, int64_t level);
  static float GetOwnStatusTotalValue();
  static std::string GetOwnStatusLocalText(std::string_view identifier);
  static E_DisplayType GetOwnStatusDisplayTytpe(std::string_view identifier);
  static std::string GetOwnStatusInfo(std::string_view identifier);
  static std::string GetOwnStatusInfo(std::string_view identifier, int64_t level);
  // What all stones give to each element, a line for each.
  static std::string GetOwnStatusTotalInfo();
};
