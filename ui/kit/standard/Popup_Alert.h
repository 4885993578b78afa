#pragma once

#include "ui/kit/buttons/ButtonResourceSetSO.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Text;

// Tells the player something that he can only take note of.
class Popup_Alert : public PopupOf<Popup_Alert> {
 public:
  Ref<Text> textContent;
  Ref<ButtonSet> btnOk;
  // The button's colour.
  ButtonType type = ButtonType::Green;
  FIELDS_OF(BasePopup, textContent, btnOk, type)
  METHODS_OF(BasePopup, OnClick)

  Popup_Alert& SetButtonType(ButtonType value);
  // In the player's language already. An empty caption is "OK".
  Popup_Alert& SetText(const std::string& title, const std::string& content,
                       const std::string& btn = "");

  BasePopup& _Show() override;
  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  void OnClick() { RaiseAndHide(PopupEventType::Confirm); }
};
