/*
 * Gives two popups the same body, a text and a confirm button, while each stays a type of its own.
 */
#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;

// Plain questions, whose openers write into their texts.
template <class Self>
class PlainQuestion : public PopupOf<Self> {
 public:
  Ref<Text> info;
  FIELDS_OF(BasePopup, info)
  METHODS_OF(BasePopup, OnClickConfirm)

 private:
  void OnClickConfirm() {
    // Sends an unfilled data object, so a listener gets no null pointer.
    this->RaiseAndHide(PopupEventType::Confirm, std::make_shared<PopupEventData>());
  }
};

class Popup_Normal : public PlainQuestion<Popup_Normal> {};
class Popup_Giveup : public PlainQuestion<Popup_Giveup> {};
