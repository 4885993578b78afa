#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;

// Asks the player yes or no, in words that are ready to be shown. The opener hears either answer,
// and taps beside the buttons, which leave it open.
class Popup_Question : public PopupOf<Popup_Question> {
 public:
  Ref<Text> textContent;
  Ref<Text> okBtn;
  Ref<Text> noBtn;
  FIELDS_OF(BasePopup, textContent, okBtn, noBtn)
  METHODS_OF(BasePopup, OnClick, OnClickScreen)

  // Empty captions are "OK" and "Cancel".
  Popup_Question& SetText(const std::string& title, const std::string& content,
                          const std::string& confirmBtn = "", const std::string& cancelBtn = "");

  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  void OnClick() { RaiseAndHide(PopupEventType::Confirm); }
  void OnClickScreen() { Raise(PopupEventType::Screen); }
};
