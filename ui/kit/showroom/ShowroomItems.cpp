#include "ui/kit/showroom/ShowroomItems.h"

#include "engine/content/ContentType.h"
#include "game/items/InventoryModel.h"
#include "ui/kit/items/UIGradeTag.h"
#include "ui/kit/items/UI_UserInfoItem.h"

COMPONENT(ShowroomItems)

using Tandrel::ItemBox;

namespace {

ItemBox& Fill(ItemBox& box, const std::string& item) {
  return box.Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
}

}  // namespace

void ShowroomItems::OnStart() {
  FillGrades();
  FillStates();
  FillSlots();
}

void ShowroomItems::FillGrades() {
  for (int grade = 1; grade <= static_cast<int>(grades.size()); ++grade) {
    const std::string item = "Weapon" + std::to_string(5 * grade);
    Fill(*grades[grade - 1], item).SetLevel(12 * grade).SetGauge(0.15f * grade);
    grades[grade - 1]->SetGaugeValue(std::to_string(grade) + "/5");
    tags.at(grade - 1)->Set(item);
  }
}

void ShowroomItems::FillStates() {
  int next = 0;
  const auto state = [&](const std::string& item) -> ItemBox& {
    return Fill(*states.at(next++), item);
  };
  state("Weapon3").SetLevel(1).SetNewFlag(true);
  state("Armor12").SetLevel(7).SetLevelUpFlag(true);
  state("Ring14").SetLevel(100).SetEquipedFlag(true).SetLevelMaxFlag(true);
  state("Necklace22").SetLevel(3).SetEquipAlarmFlag(true).SetAlarmFlag(true);
  state("Weapon26").SetLevel(9).SetSelect(true);
  state("Weapon30").SetLock(true);
  state("Summon_Donkey").SetLevel(5).SetAttribute(2, AttributeType::Fire).SetRemoveFlag(true);
  state("SpiritStone6")
      .SetLevel(40)
      .SetAttribute(4, AttributeType::Electric)
      .SetSkillIndicator(true);
  state("Armor30").SetLevel(50).MaxGaugeOn(true).SetMaxGauge(1).SetMaxGaugeValue(17);
  state("Ruby").SetCount("1.20K");
}

void ShowroomItems::FillSlots() {
  for (const auto& slot : slots) slot->Set();
  slots.at(0)->SetIcon(InventoryModel::GetIcon("Weapon8")).SetGrade(2).SetLevel(21);
  slots.at(0)->SetLevelUpFlag(true);
  slots.at(1)->SetIcon("").SetAlarmFlag(true);
}
