#pragma once

#include "ui/kit/pages/PageOf.h"
#include "ui/kit/popup/BasePopup.h"

class ScrollList;
class ScrollRecord;

// The trainings of the town.
class Popup_Training : public PopupOf<Popup_Training> {
 public:
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, scroll)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
};

// The same on a page of the menu.
class Page_Training : public PageOf<Page_Training> {
 public:
  Ref<ScrollList> scroll;
  FIELDS(scroll)

  BaseMenuPage& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
};
