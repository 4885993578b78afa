#include "ui/screens/gear/UI_EquipmentInfoRateInfoPanel.h"

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollList.h"
#include "game/items/GradeModel.h"
#include "game/text/NumberDisplay.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/equipment/DB_Option.h"

COMPONENT(UI_EquipmentInfoRateInfoPanel)
COMPONENT(UI_EquipmentInfoRateInfoItem)

namespace {

void ShowOptionGrade(Text& label, int grade) {
  label.SetText(GradeModel::GetOptionName(grade));
  label.color = GradeModel::GetNameColor(grade);
}

}  // namespace

BasePopupPanel& UI_EquipmentInfoRateInfoPanel::_Set(const std::string& item) {
  const auto grades = static_cast<int>(gradeRates.size());
  for (int i = 0; i < grades; ++i) {
    ShowOptionGrade(*gradeNames[i], grades - i);
    gradeRates[i]->SetText(Tandrel::NumberDisplay::GetString(
        EquipmentModel::GetOptionRateGroupGradeRate(item, grades - i), E_DisplayType::Percentage));
  }
  std::vector<std::shared_ptr<OptionRateData>> rows;
  for (int grade = EquipmentModel::GetOptionRateGuoupCount(item); grade > 0; --grade)
    for (const auto& option : EquipmentModel::GetOptionGroupList(item)) {
      rows.push_back(std::make_shared<OptionRateData>());
      rows.back()->identifier = option->name();
      rows.back()->item = item;
      rows.back()->grade = grade;
    }
  scroll->Fill(rows);
  scroll->ShowFirst(0);
  return BasePopupPanel::_Set(item);
}

void UI_EquipmentInfoRateInfoItem::Show() {
  const std::string& option = record->identifier;
  ShowOptionGrade(*gradeLabel, record->grade);
  info->SetText(Format("{0} +{1}", EquipmentModel::GetOptionStatusName(option),
                       EquipmentModel::GetOptionStatusValue(option, record->grade)));
  rate->SetText(EquipmentModel::GetOptionRateString(record->item, record->grade, option));
}
