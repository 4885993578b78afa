#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "progression/gear/EquipmentLevelUpResult.h"
#include "progression/gear/EquipmentMergeResult.h"
#include "progression/gear/GearItems.h"

// Copies of an item raise its level; at the highest they merge into the next rank. See
// EquipmentModel.
//
// Where a kind is asked for, skillType picks the family of skills: 0 those that summon, any other
// those that transform. Other kinds have but one.
class GearLevels {
 public:
  // The copies that make one of the next rank.
  static int64_t mergeCost();
  // The copies that the next level costs.
  static int64_t GetCostToLevelUp(std::string_view identifier, int64_t level);
  // The same as screens show it: below what the first level costs for an item not yet owned.
  static int64_t GetLevelUpRequireCount(std::string_view identifier, int64_t nowLevel);

  static bool IsMaxLevel(std::string_view identifier);
  static bool IsMaxLevel(std::string_view identifier, int64_t nowLevel);
  // Nothing released is above it.
  static bool IsMaxRank(std::string_view identifier);
  // What it merges into, or an empty text.
  static std::string GetNextRankItem(std::string_view identifier);

  static bool CanLevelUp(std::string_view identifier);
  // Takes the listener off an item that has reached its highest level.
  static bool CanLevelUp(std::string_view identifier, const GearItems::CountListener& listener);
  // Whether it may rise by so many levels and the next one is paid for.
  static bool CheckLevelUp(std::string_view identifier, int64_t addLevel);
  static bool CheckMerge(std::string_view identifier);
  static bool CheckLevelUpAll(InventoryType kind, int skillType = 0);

  // As far as its copies go. None when that is nowhere.
  static std::optional<EquipmentLevelUpResult> LevelUp(std::string_view identifier);
  // All its copies, in groups of so many. None, and nothing changed, below the highest level.
  static std::optional<EquipmentMergeResult> Merge(std::string_view identifier);
  static std::optional<EquipmentMergeResult> Merge(std::string_view identifier, int64_t mergeCount);
  // Both for every item of the kind, those that come out of it included.
  static std::pair<EquipmentMergeResult, EquipmentLevelUpResult> LevelUpAll(InventoryType kind,
                                                                            int skillType = 0);
};
