#include "ui/screens/mail/UI_MainBoxListItem.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/text/VeldanUtil.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/mail/MailModel.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(UI_MainBoxListItem)

using Tandrel::StringUtil;
using Tandrel::VeldanUtil;

namespace {

std::string TimeLeft(Duration left) {
  if (left.Days() >= 1) return StringUtil::GetDate(left);
  if (left.Hours() >= 1)
    return StringUtil::GetString("common_slot_time", left.Hours(), left.Minutes());
  return StringUtil::GetString("common_desc_time_minitue", left.Minutes());
}

}  // namespace

void UI_MainBoxListItem::Show() {
  const MailItem* mail = MailModel::GetMail(record->identifier);
  if (!mail) return;
  MailModel::MarkRead(mail->Id);
  for (const auto& [item, amount] : mail->Reward()) {
    const auto [given, count] = ItemGrant::Unpack(item, amount);
    icon->Set()
        .SetIcon(InventoryModel::GetIcon(given))
        .SetGrade(InventoryModel::GetGrade(given))
        .SetCount(Tandrel::NumberDisplay::Divided(count));
  }
  info->SetText(mail->Text());
  remainTime->SetText(Format("{0} {1}", StringUtil::GetString("common_expiration"),
                             TimeLeft(VeldanUtil::CalcRemainTime(mail->ExpiryDate))));
}
