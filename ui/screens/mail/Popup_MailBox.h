#pragma once

#include <memory>
#include <vector>

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class ScrollList;

// The player's letters, the next to expire first. A tap opens one, a button all.
class Popup_MailBox : public PopupOf<Popup_MailBox> {
 public:
  Ref<ScrollList> scroll;
  Ref<ButtonSet> onButton;
  // Says that there is none.
  Ref<SceneObject> empty;
  FIELDS_OF(BasePopup, scroll, onButton, empty)
  METHODS_OF(BasePopup, OnClickRecieveAll)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSecond();
  void OnMailChanged(bool isAny);
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickRecieveAll() { Raise(PopupEventType::ReceiveMailAll); }
};
