#include "ui/screens/unlocks/Popup_ContentUnlock_MessageBox.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "tables/common/DB_DataContentOpen.h"

COMPONENT(Popup_ContentUnlock_MessageBox)

Popup_ContentUnlock_MessageBox& Popup_ContentUnlock_MessageBox::Set(
    const std::string& contentName) {
  const auto content = DB_DataContentOpen::GetEntity(contentName);
  title->SetKey(content->openTitle());
  info->SetKey(content->openText());
  return *this;
}
