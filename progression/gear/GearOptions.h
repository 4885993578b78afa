#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "framework/text/E_DisplayType.h"
#include "tables/layer/RowPtr.h"

class DB_EquipStatusView;
class DB_Option;
class DB_OptionRate;

// The random options of weapons, armour, rings and necklaces: four slots that open as the item
// rises, rolled with dice. They count while the item is worn; once all four are good enough, a set
// bonus counts as well, worn or not. See EquipmentModel.
class GearOptions {
 public:
  static constexpr int optionCount = 4;
  // What an item's options give to the stats goes by the item's name and this.
  static constexpr std::string_view STAMP_STRING = "_stamp";

  struct OptionInfo {
    std::string statusName;
    double value = 0;
    int grade = 0;
    bool isLocked = false;
    bool isOpen = false;

    bool IsEmpty() const { return statusName.empty() || grade == 0; }
  };
  using OptionInfos = std::array<OptionInfo, optionCount>;

  // --- The slots; "order" is 0 to 3 ---

  static int GetOpenOptionCount(std::string_view identifier);
  // `num` is 1 to 4.
  static int GetOptionOpenLevel(int grade, int num);
  // All empty and closed for what has no options.
  static OptionInfos GetOptionInfo(std::string_view identifier);
  static OptionInfo GetOptionInfo(std::string_view identifier, int order);
  static std::string GetOptionInfoStatus(std::string_view identifier, int order);
  static std::string GetOptionInfoStatusName(std::string_view identifier, int order);
  static std::string GetOptionInfoStatusValue(std::string_view identifier, int order);
  static E_DisplayType GetOptionInfoStatusType(std::string_view identifier, int order);
  static double GetOptionValue(const DB_EquipStatusView& item, std::string_view status, int grade);

  // Locked slots keep their option when dice are thrown, and make the throw dearer. Answers whether
  // the slot is locked now.
  static bool SetOptionLock(std::string_view identifier, int order, bool isLock);
  // The other way round, and saved.
  static bool SetOptionLock(std::string_view identifier, int order);
  static int GetLockedOptionCount(std::string_view identifier);

  // --- Dice ---

  static int64_t GetOptionCost(int lockCount);
  static int64_t GetOptionTotalCost(std::string_view identifier);
  // Pays and rolls every open slot that is not locked. False, and nothing changed, when there is
  // nothing to roll or too little to pay with.
  static bool PlayDice(std::string_view identifier);
  // The roll alone.
  static bool SetNewOption(std::string_view identifier);
  // A stat and its grade.
  static std::pair<std::string, int> GetRandomOption(std::string_view randomGroup);
  // Whether the next throw would roll away something rare.
  static bool CheckDiceStop(std::string_view identifier);

  // --- What they give to the hero's stats ---

  static bool IsOpitonBonusOn(std::string_view identifier);
  // The set bonus as it stands, and the options if the item is worn.
  static void SetOptionStatus(std::string_view identifier);
  // What the options give to each stat while the item is worn.
  static OrderedMap<double> WhileWorn(std::string_view identifier);
  // The options alone, as if it were worn.
  static void SetWornOptions(std::string_view identifier);
  static void RemoveOptionStatus(std::string_view identifier);

  // --- What screens tell about them ---

  static std::string GetOptionGroupType(std::string_view identifier);
  static std::string GetOptionBonusStatus(std::string_view identifier);
  static int GetOptionBonusStatusRank(std::string_view identifier);
  static std::string GetOptionBonusStatusRankTag(std::string_view identifier);
  static std::string GetOptionBonusStatusName(std::string_view identifier);
  static std::string GetOptionBonusStatusValue(std::string_view identifier);
  static E_DisplayType GetBonusStatusType(std::string_view identifier);

  // By the name of an option's row.
  static RowPtr<DB_Option> GetOption(std::string_view name);
  static std::string GetOptionStatus(std::string_view name);
  static std::string GetOptionStatusName(std::string_view name);
  static std::string GetOptionStatusValue(std::string_view name, int grade);
  static E_DisplayType GetOptionStatusDisplayType(std::string_view name);
  static RowPtr<DB_OptionRate> GetOptionStatusRate(std::string_view name);

  // What an item's options are drawn from, and the chances.
  static std::vector<RowPtr<DB_Option>> GetOptionGroupList(std::string_view identifier);
  static int GetOptionGroupCount(std::string_view identifier);
  static int64_t GetOptionGroupTotalWeight(std::string_view identifier);
  static std::vector<RowPtr<DB_OptionRate>> GetOptionRateGroupList(std::string_view identifier);
  static int GetOptionRateGuoupCount(std::string_view identifier);
  static int64_t GetOptionRateGroupTotalWeight(std::string_view identifier);
  static double GetOptionRateGroupGradeRate(std::string_view identifier, int grade);
  static int GetOptionGroupTotalCount(std::string_view identifier);
  static int64_t GetOptionTotalWeight(std::string_view identifier);
  static double GetOptionRate(std::string_view equipId, int grade, std::string_view optionName);
  static std::string GetOptionRateString(std::string_view equipId, int grade,
                                         std::string_view optionName);
};
