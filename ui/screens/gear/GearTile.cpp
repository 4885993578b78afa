#include "ui/screens/gear/GearTile.h"

#include <algorithm>

#include "engine/system/Format.h"
#include "game/items/InventoryModel.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "ui/kit/items/ItemBox.h"

using Tandrel::ItemBox;

namespace {

struct Copies {
  int64_t count;
  int64_t cost;

  std::string Text() const { return Format("{0}/{1}", count, cost); }
  float Share() const {
    return cost > 0 ? std::min(static_cast<float>(count) / static_cast<float>(cost), 1.0f) : 0;
  }
};

void DrawElement(ItemBox& box, const std::string& item, int grade) {
  const InventoryType kind = InventoryModel::GetInventoryItemType(item);
  if (kind == InventoryType::Skill) box.SetAttribute(grade, SkillModel::GetAttributeType(item));
  if (kind == InventoryType::SpiritStone) box.SetAttribute(grade, SpiritStoneModel::GetType(item));
}

}  // namespace

void GearTile::Draw(ItemBox& box, const std::string& item) {
  const int grade = InventoryModel::GetGrade(item);
  box.Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(grade);
  DrawElement(box, item, grade);

  const int64_t level = InventoryModel::GetMyItemLevel(item);
  const int64_t count = InventoryModel::GetMyItemCount(item);
  const bool isMax = level > 0 && EquipmentModel::IsMaxLevel(item, level);
  const bool hasMedal = isMax && EquipmentModel::IsOpitonBonusOn(item);
  box.SetLock(level < 1).SetLevelMaxFlag(hasMedal).MaxGaugeOn(isMax);
  if (isMax) {
    const Copies forMerge{count, EquipmentModel::mergeCost()};
    box.SetMaxGauge(forMerge.Share()).SetMaxGaugeValue(forMerge.Text());
    box.SetLabel(hasMedal ? "" : Tandrel::StringUtil::GetString("common_desc_max_level"));
  } else {
    const Copies forLevel{count,
                          EquipmentModel::GetCostToLevelUp(item, std::max<int64_t>(level, 1))};
    box.SetGauge(forLevel.Share()).SetGaugeValue(forLevel.Text()).SetLevel(level);
  }
  // The first copy opens it.
  if (level < 1) box.SetGaugeOn(false);
}

void GearTile::DrawInList(ItemBox& box, const std::string& item) {
  Draw(box, item);
  const bool isOwned = InventoryModel::GetMyItemLevel(item) > 0;
  const bool isWorn = isOwned && EquipmentModel::IsEquippedEquipment(item);
  box.SetEquipedFlag(isWorn)
      .SetNewFlag(isOwned && EquipmentModel::GetNew(item))
      .SetLevelUpFlag(isOwned && EquipmentModel::CanLevelUp(item));
}
