#include "ui/screens/research/Popup_StudyComplete.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/text/StringUtil.h"
#include "framework/ui/SpriteResourceModel.h"
#include "game/items/CurrencyModel.h"
#include "game/save/records/UserInfoResearch.h"
#include "progression/growth/ResearchModel.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/text/ChangeText.h"
#include "ui/screens/research/ResearchText.h"

COMPONENT(Popup_StudyComplete)

using Tandrel::StringUtil;

Popup_StudyComplete& Popup_StudyComplete::SetData(const std::string& research) {
  identifier = research;
  const int64_t now = ResearchModel::GetNowLevel(research);
  frame->SetTitle(ResearchModel::GetLocalName(research));
  icon->SetSprite(SpriteResourceModel::GetSprite(ResearchModel::GetIcon(research)));
  level->SetText(now < 1 ? "" : StringUtil::GetString("common_desc_level", now));
  value->SetChange(ResearchText::Value(research, now), ResearchText::Value(research, now + 1));
  ShowTime();
  timer.emplace(token.Renew());
  // What is done needs no popup any more.
  timer->StartAlarm(DateTimeUtil::ToDateTime(ResearchModel::GetResearch(research)->updateDate),
                    {this, &Popup_StudyComplete::ShowTime},
                    {this, [](Popup_StudyComplete& self) { self.Hide(); }});
  return *this;
}

void Popup_StudyComplete::ShowTime() {
  const Duration left = ResearchText::TimeLeft(identifier);
  time->SetText(StringUtil::GetTimeString(left));
  price->SetPrice(CurrencyType::Ruby,
                  std::max<int64_t>(static_cast<int64_t>(left.TotalSeconds()), 0) *
                      ResearchModel::immediatlyCostPerSecond());
}

void Popup_StudyComplete::OnClick() {
  if (!price->CanPay()) return CurrencyModel::ToastForCurrencyLack();
  Raise(PopupEventType::ImmediatelyComplete);
}
