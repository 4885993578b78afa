#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;

// Tells a guest what an account is good for, and asks whether he wants one.
class Popup_ToastAccount : public PopupOf<Popup_ToastAccount> {
 public:
  Ref<Text> use;
  // The button that builds for either platform show.
  Ref<SceneObject> google;
  Ref<SceneObject> apple;
  FIELDS_OF(BasePopup, use, google, apple)
  METHODS_OF(BasePopup, OnClickLinkAccount)

  BasePopup& _Show() override;

 private:
  void OnClickLinkAccount() { Raise(PopupEventType::LinkAccount); }
};
