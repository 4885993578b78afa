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
  FIELDS_OF(BasePopup, input, free, price)
  METHODS_OF(BasePopup, OnClickChange)

  BasePopup& _Show() override;

 private:
  void OnClickChange();
};
