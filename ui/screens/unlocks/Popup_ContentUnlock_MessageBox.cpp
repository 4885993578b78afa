#include "ui/screens/unlocks/Popup_ContentUnlock_MessageBox.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/PopupConnector.h"
#include "tables/common/DB_DataContentOpen.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(Popup_ContentUnlock_MessageBox)

namespace {

bool TellWhatHasOpened(const ContentOpened& opened) {
  // It would come between the player and what he is doing, or hearing.
  if (PopupConnector::IsOpen()) return false;
  const auto popup = PopupConnector::Show<Popup_ContentUnlock_MessageBox>();
  if (!popup) return false;
  popup->Set(opened.name).WhenHidden(opened.onClosed);
  opened.notice = popup;
  return true;
}

}  // namespace

ANSWERS(ContentOpened, TellWhatHasOpened)

Popup_ContentUnlock_MessageBox& Popup_ContentUnlock_MessageBox::Set(
    const std::string& contentName) {
  const auto content = DB_DataContentOpen::GetEntity(contentName);
  if (icon) icon->SetSprite(SpriteResourceModel::GetSprite("Opened_" + contentName));
  title->SetKey(content->openTitle());
  info->SetKey(content->openText());
  return *this;
}
