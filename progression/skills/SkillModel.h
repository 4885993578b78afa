#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"
#include "framework/saved/IUserInfoData.h"
#include "framework/saved/RecordPtr.h"
#include "framework/text/E_DisplayType.h"
#include "game/items/EquippedType.h"
#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"
#include "tables/skills/SkillType.h"

class DB_Skill;
class McSkillModel;
class StatusConnector;
class UserEquipItem;
class UserInfoInventoryItem;
class UserInfoModel;
enum class InventoryType : int;

// The hero's skills, and the six slots that take them into battle. A change of a slot is felt in a
// battle that is on.
class SkillModel {
 public:
  // What the hero knows of his skills in battle.
  static Ref<::McSkillModel> McSkillModel();
  // The copies that make one of the next rank.
  static int mergeCost();

  // --- What a skill is ---

  static int count();
  static RowPtr<DB_Skill> Get(int index);
  static RowPtr<DB_Skill> Get(std::string_view identifier);
  // By rank. The skills that summon are one kind, all others another.
  static std::vector<RowPtr<DB_Skill>> GetList();
  static std::vector<RowPtr<DB_Skill>> GetList(SkillType type);
  static std::string GetIcon(std::string_view identifier);
  // Seconds.
  static float GetCoolTime(std::string_view identifier);
  // The element of its hits: the last among the skill's tags.
  static AttributeType GetAttributeType(std::string_view identifier);
  static std::vector<std::string> GetTagList(std::string_view identifier);
  // What it does, at the player's level.
  static std::string GetSkillInfo(std::string_view identifier);

  // --- Slots ---

  static bool IsValidSkillOrder(EquippedType equippedType);
  static EquippedType GetMaxSkillOrder();
  // Among those that are open.
  static bool HasEmptySlot();
  // The first; None when there is none.
  static EquippedType FindEmptySlot();
  static bool IsSkillEquipped();
  // The order counts from 0.
  static RecordPtr<UserEquipItem> GetEquip(int order);
  static RecordPtr<UserEquipItem> GetEquip(EquippedType type);

  // Into that slot, out of the one it was in. False, and nothing changed, when the player does not
  // have the skill or the slot is closed.
  static bool SetEquip(EquippedType order, std::string_view Identifier);
  // Out of its slot, or into the first empty one.
  static bool SetEquip(std::string_view Identifier);
  // Into that slot, if it is in none.
  static bool ChangeSkill(std::string_view Identifier, EquippedType type);
  // What the player has, the best first.
  static RecordList<UserInfoInventoryItem> GetStrongestPowerList(InventoryType type);

  // --- What can grow ---

  using Listener = IUserInfoInventory::LongChanged::Listener;
  static void SetSubscribeList(const Listener& action);
  static void SetUnSubscribeList(const Listener& action);
  static bool CanListLevelUpAlarm(EquippedType type, const Listener& action);
  static bool CanLevelUp(std::string_view id, const Listener& action);
  // Clears the "new" marks of that kind.
  static void TurnOnNew(SkillType type);

  // --- What owning skills gives ---

  // Pushes it to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  static std::string GetOwnStatusName(std::string_view identifier);
  static float GetOwnStatusMinValue(std::string_view identifier);
  static float GetOwnStatusIncreaseValue(std::string_view identifier);
  static E_DisplayType GetOwnStatusType(std::string_view identifier);
  // At the player's level unless another is given.
  static float GetOwnStatusValue(std::string_view identifier);
  static float GetOwnStatusValue(std::string_view identifier, int64_t level);
  static std::string GetOwnStatusInfo(std::string_view identifier);
  static std::string GetOwnStatusInfo(std::string_view identifier, int64_t level);
  // Of all skills together.
  static float CalcOwnStatusTotalValue();
  static std::string GetOwnStatusTotalValue();
};
