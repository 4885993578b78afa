#include "ui/kit/popup/PopupFrame.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/sound/SoundManager.h"
#include "ui/kit/popup/BasePopup.h"

COMPONENT(PopupFrame)

void PopupFrame::OnCreate() {
  if (!titleKey.empty()) titleText->SetKey(titleKey);
  closeButton->SetActive(isClosable);
  if (!openSound.empty()) SoundManager::Instance().PlaySfx(openSound);
}

void PopupFrame::SetTitle(const std::string& text) { titleText->SetText(text); }

void PopupFrame::OnClickClose() { Owner().FindAbove<BasePopup>()->OnClickClose(); }
