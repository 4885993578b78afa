#include "ui/screens/Popup_ContentUnlock_MessageBox.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

COMPONENT(Popup_ContentUnlock_MessageBox)

Popup_ContentUnlock_MessageBox& Popup_ContentUnlock_MessageBox::Set(const std::string&) {
  NotBuiltYet("Popup_ContentUnlock_MessageBox::Set");
  return *this;
}
