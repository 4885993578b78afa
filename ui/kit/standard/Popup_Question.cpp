#include "ui/kit/standard/Popup_Question.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"

COMPONENT(Popup_Question)

using Tandrel::StringUtil;

Popup_Question& Popup_Question::SetText(const std::string& title, const std::string& content,
                                        const std::string& confirmBtn,
                                        const std::string& cancelBtn) {
  frame->SetTitle(title);
  textContent->SetText(content);
  okBtn->SetText(confirmBtn.empty() ? StringUtil::GetString("common_btn_comfirm") : confirmBtn);
  noBtn->SetText(cancelBtn.empty() ? StringUtil::GetString("common_btn_cancel") : cancelBtn);
  return *this;
}
