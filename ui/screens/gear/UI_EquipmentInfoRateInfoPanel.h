#pragma once

#include <string>

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopupPanel.h"

class ScrollList;
class Text;

// What the dice can give to an item, and how often, the best first.
class UI_EquipmentInfoRateInfoPanel : public BasePopupPanelEquipmentInfo {
 public:
  // The chance of each grade.
  std::vector<Ref<Text>> gradeNames;
  std::vector<Ref<Text>> gradeRates;
  Ref<ScrollList> scroll;
  FIELDS(gradeNames, gradeRates, scroll)

  BasePopupPanel& _Set(const std::string& item) override;
};

struct OptionRateData : ScrollData {
  std::string item;
  int grade = 0;
};

// A row: `identifier` is the option.
class UI_EquipmentInfoRateInfoItem : public RowOf<OptionRateData> {
 public:
  Ref<Text> gradeLabel;
  Ref<Text> info;
  Ref<Text> rate;
  FIELDS(gradeLabel, info, rate)

 private:
  void Show() override;
};
