#pragma once

#include "ui/kit/popup/BasePopup.h"

class ScrollList;
class ScrollRecord;

// All offers that run now. It closes when there are none any more.
class Popup_LimitedPackage : public PopupOf<Popup_LimitedPackage> {
 public:
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, scroll)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& tapped);
};
