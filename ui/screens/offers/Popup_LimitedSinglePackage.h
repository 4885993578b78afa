#pragma once

#include <string>

#include "ui/kit/popup/BasePopup.h"

class UI_LimitedPackageItem;

// One offer, when it begins. Its opener buys; once the player has seen what that brought, it
// closes.
class Popup_LimitedSinglePackage : public PopupOf<Popup_LimitedSinglePackage> {
 public:
  Ref<UI_LimitedPackageItem> item;
  FIELDS_OF(BasePopup, item)

  Popup_LimitedSinglePackage& Set(const std::string& offer);
  BasePopup& _Set(const std::string& offer) override { return Set(offer); }
  BasePopup& _Refresh() override;
  void OnClickClose() override { Raise(PopupEventType::Close); }

 private:
  std::string identifier;
};
