#pragma once

#include <string_view>

#include "engine/core/Callback.h"

struct EquipmentLevelUpResult;
struct EquipmentMergeResult;
enum class InventoryType : int;

// Shows what levelling up and merging have changed, for all that is gear: equipment, skills and
// spirit stones. Each tells when it is gone, in whatever way.
class GearResults {
 public:
  static void ShowMerge(const EquipmentMergeResult& result, const Callback<void()>& onClose = {});
  static void ShowLevelUp(const EquipmentLevelUpResult& result,
                          const Callback<void()>& onClose = {});

  // One item as far as its copies go: levels, or at the highest the next rank. False, and nothing
  // changed, when that is nowhere; a toast then says why.
  static bool Improve(std::string_view identifier, const Callback<void()>& onClose = {});
  // All of a kind, first shown what was merged, then what has risen. False when nothing could.
  static bool ImproveAll(InventoryType kind, int skillType = 0);
};
