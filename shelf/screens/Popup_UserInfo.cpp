/*
 * Fills two popups about the player with values read from the models at each _Show, before the
 * base shows them. The detail popup hands each of its items a stat by position, and the item
 * fetches title and value itself.
 */
#include "shelf/screens/Popup_UserInfo.h"

#include <array>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/ShownName.h"
#include "game/save/parts/SavedMain.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "progression/hero/CostumeModel.h"
#include "town/TownModel.h"
#include "ui/kit/items/UserBox.h"

COMPONENT(Popup_UserInfo)
COMPONENT(Popup_UserInfoDetail)
COMPONENT(UI_UserInfoDetailItem)

namespace {

std::string OwnName() { return ShownName(SavedMain::Instance().userName->Value()); }

}  // namespace

BasePopup& Popup_UserInfo::_Show() {
  box->Set().SetIcon(CostumeModel::GetProfileIcon()).SetFrame(CostumeModel::GetProfileFrame());
  userName->SetText(OwnName());
  power->SetText(Tandrel::NumberDisplay::Divided(StatusConnector::GetBattlePower()));
  worldTreeLevel->SetText(std::to_string(TownModel::myWorldTreeLevel()));
  highestStage->SetText(std::to_string(StageModel::GetHighestStageLevel()));
  return BasePopup::_Show();
}

void UI_UserInfoDetailItem::Set(eStatus status) {
  // Stands in the order of eStatus, so JiIncrease (1) shows HealthPower and attackDamageReduce (2)
  // Defence. None and End lie outside, and at() throws for them.
  constexpr std::array stats{FinalStatusType::AttackDamage, FinalStatusType::HealthPower,
                             FinalStatusType::Defence};
  const auto shown = StatusConnector::Instance()->GetStatus(stats.at(static_cast<size_t>(status)));
  title->SetText(shown->GetTitleString());
  stat->SetText(shown->GetValueString());
}

BasePopup& Popup_UserInfoDetail::_Show() {
  title->SetText(OwnName());
  // Position picks the stat: items[0] shows AttackDamage. There may be at most three items, since
  // a fourth would ask for order 3.
  for (size_t order = 0; order < items.size(); ++order)
    items[order]->Set(static_cast<UI_UserInfoDetailItem::eStatus>(order));
  return BasePopup::_Show();
}
