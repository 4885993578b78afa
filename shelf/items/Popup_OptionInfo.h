#pragma once

#include <vector>

#include "ui/kit/popup/BasePopup.h"

class Text;
class UI_OptionInfoItem;

// What the letters of options mean, from the best to the least.
class Popup_OptionInfo : public PopupOf<Popup_OptionInfo> {
 public:
  std::vector<Ref<UI_OptionInfoItem>> items;
  FIELDS_OF(BasePopup, items)

  BasePopup& _Show() override;
};

class UI_OptionInfoItem : public Component {
 public:
  Ref<Text> grade;
  Ref<Text> optionName;
  FIELDS(grade, optionName)

  void Set(int number);
};

// A panel with a button that opens it.
class PopupEquipmentOption : public Component {
 public:
  FIELDS()
  METHODS(OnClick, OnClickClose)

 private:
  void OnClick();
  void OnClickClose();
};
