#include "ui/kit/standard/Popup_Alert.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"
#include "ui/kit/buttons/ButtonSet.h"

COMPONENT(Popup_Alert)

Popup_Alert& Popup_Alert::SetButtonType(ButtonType value) {
  type = value;
  btnOk->SetButton(type);
  return *this;
}

Popup_Alert& Popup_Alert::SetText(const std::string& title, const std::string& content,
                                  const std::string& btn) {
  frame->SetTitle(title);
  textContent->SetText(content);
  btnOk->SetLabel(btn.empty() ? Tandrel::StringUtil::GetString("common_btn_comfirm") : btn);
  return *this;
}

BasePopup& Popup_Alert::_Show() {
  BasePopup::_Show();
  return SetButtonType(type);
}
