#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "framework/saved/RecordPtr.h"
#include "game/items/EquippedType.h"
#include "progression/treasures/TreasureDraws.h"
#include "tables/layer/RowPtr.h"
#include "tables/treasures/FunctionType.h"

class DB_Treasure;
class McBehaviour;
class StatusConnector;
class UserEquipItem;
class UserInfoLong;
class UserInfoModel;
enum class AttributeType : int;

// Treasures, of which the player draws copies: so many copies, that level. Owning one raises a
// stat; one of each of the six categories can be worn, and does more: it raises another stat, or
// has an effect in battle.
class TreasureModel : public TreasureDraws {
 public:
  // --- What there is ---

  static RowPtr<DB_Treasure> Get(std::string_view identifier);
  static RowPtr<DB_Treasure> Get(int index);
  // Those of a category, 1 to 6.
  static std::vector<RowPtr<DB_Treasure>> GetList(int group);
  static std::string GetCategoryName(int group);
  static std::string GetIcon(std::string_view identifier);
  static std::string GetName(std::string_view identifier);
  static std::string GetTitle(std::string_view identifier);
  static std::string GetTitleLocalText(std::string_view identifier);
  static int64_t GetMaxLevel(std::string_view identifier);
  static bool IsMaxLevel(std::string_view identifier);
  static bool IsMaxLevel(std::string_view identifier, int64_t level);

  // --- What they do ---

  // Pushes all that they give to the hero's stats, and gives the hero in battle their effects.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  // What wearing one does, to stats and to that hero, if there is one.
  static void ApplyTreasureFunction(const UserInfoLong& item, McBehaviour* mc);
  // Ends what wearing it did in the battle that is on.
  static void OnUnequip(std::string_view identifier);
  // Whether wearing it raises a stat.
  static bool HasEquipStatus(FunctionType type);
  // How many of the hero's six skills have that tag.
  static int CalculateSkillCount(AttributeType skillType);
  static void RemoveStatus(std::string_view statusName, std::string_view originId);

  // The slot that holds it, or none.
  static RecordPtr<UserEquipItem> GetEquipTreasure(std::string_view identifier);
  static RecordPtr<UserEquipItem> GetEquipTreasure(EquippedType slot);

  // --- What screens tell about them ---

  static std::string GetEquipDescription(std::string_view identifier, const DB_Treasure& data,
                                         int64_t level);
  // Of one that he does not have, as at level 1.
  static float CalcOwnStatusValue(std::string_view identifier);
  static std::string GetOwnStatusLocalText(std::string_view identifier);
  static std::string GetOwnStatus(std::string_view identifier);
  static float CalcOwnStatusTotalValue();
  static std::string GetOwnStatusTotalValue();
  static std::string GetOwnStatusTotal();

  static bool AddNew(std::string_view identifier);
  static bool IsNew(std::string_view identifier);
  static bool RemoveNew(std::string_view identifier);
};
