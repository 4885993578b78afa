#include "ui/screens/gear/EquipGap.h"

#include <algorithm>
#include <cmath>

#include "engine/text/Text.h"
#include "game/text/NumberDisplay.h"
#include "progression/gear/EquipmentModel.h"

void EquipGap::Show(Text& label, const std::string& item) {
  const EquippedType slot = EquipmentModel::GetEquipmentType(item);
  const std::string worn = EquipmentModel::GetNowEquip(slot);
  label.SetText("");
  if (worn.empty() || worn == item) return;
  // One that he does not have yet would begin at the first level.
  const int64_t level = std::max(EquipmentModel::GetEquipLevel(item), 1);
  const double gap = EquipmentModel::GetEquipStatusValue(item, level) -
                     EquipmentModel::GetNowEquipEquipStatusValue(slot);
  if (gap == 0) return;
  label.SetStyle(gap > 0 ? "good" : "bad");
  label.SetText(
      (gap > 0 ? "▲" : "▼") +
      Tandrel::NumberDisplay::GetString(std::abs(gap), EquipmentModel::GetEquipStatusType(item)));
}
