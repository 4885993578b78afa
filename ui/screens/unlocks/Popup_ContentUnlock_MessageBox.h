#pragma once

#include "ui/kit/popup/BasePopup.h"

class Text;

// Tells the player what has just opened up.
class Popup_ContentUnlock_MessageBox : public PopupOf<Popup_ContentUnlock_MessageBox> {
 public:
  Ref<Text> title;
  Ref<Text> info;
  FIELDS_OF(BasePopup, title, info)

  // The name of a row of DB_DataContentOpen.
  Popup_ContentUnlock_MessageBox& Set(const std::string& contentName);
  BasePopup& _Set(const std::string& contentName) override { return Set(contentName); }
};
