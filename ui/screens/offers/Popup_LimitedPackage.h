#pragma once

#include "ui/kit/popup/FoldingPopup.h"

class ScrollList;
class ScrollRecord;

// All offers that run now. It closes when there are none any more.
class Popup_LimitedPackage : public FoldingPopupOf<Popup_LimitedPackage> {
 public:
  Ref<ScrollList> scroll;
  FIELDS_OF(FoldingPopupOf, scroll)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& tapped);
};
