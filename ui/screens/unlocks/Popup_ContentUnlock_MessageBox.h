#pragma once

#include "ui/kit/popup/BasePopup.h"

class Image;
class Text;

// Tells the player what has just opened up.
class Popup_ContentUnlock_MessageBox : public PopupOf<Popup_ContentUnlock_MessageBox> {
 public:
  // Of the content, "Opened_Weapon".
  Maybe<Image> icon;
  Ref<Text> title;
  Ref<Text> info;
  FIELDS_OF(BasePopup, icon, title, info)

  // The name of a row of DB_DataContentOpen.
  Popup_ContentUnlock_MessageBox& Set(const std::string& contentName);
  BasePopup& _Set(const std::string& contentName) override { return Set(contentName); }
};
