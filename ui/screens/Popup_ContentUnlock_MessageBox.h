#pragma once

#include "ui/framework/popup/BasePopup.h"

// Tells the player what has just opened up.
class Popup_ContentUnlock_MessageBox : public PopupOf<Popup_ContentUnlock_MessageBox> {
 public:
  // The name of a row of DB_DataContentOpen.
  Popup_ContentUnlock_MessageBox& Set(const std::string& contentName);
};
