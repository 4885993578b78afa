#pragma once

#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class InputField;
class PriceText;
class Text;

// Takes another name. The first one is free.
class Popup_ChangeNickname : public PopupOf<Popup_ChangeNickname> {
 public:
  Ref<InputField> input;
  Ref<Text> free;
  Ref<PriceText> price;
  Ref<ButtonSet> change;
  FIELDS_OF(BasePopup, input, free, price, change)
  METHODS_OF(BasePopup, OnEnter, OnClickChange)

  BasePopup& _Show() override;

 private:
  // As a tap on the button, also while that is grey.
  void OnEnter();
  void OnClickChange();
};
