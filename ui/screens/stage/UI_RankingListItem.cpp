#include "ui/screens/stage/UI_RankingListItem.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/ShownName.h"
#include "game/save/parts/SavedMain.h"
#include "game/server/FirebaseManager.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/hero/CostumeModel.h"
#include "tables/hero/DB_UserCostume.h"
#include "ui/kit/items/UserBox.h"

COMPONENT(UI_RankingListItem)

using Tandrel::StringUtil;

namespace {

std::string MyName() { return ShownName(SavedMain::Instance().userName->Value()); }

std::string ShownAs(const FResult_TopRanklist& player) {
  if (ColleagueModel::Get(player.userID)) return ColleagueModel::GetLocalText(player.userID);
  if (player.weeksAgo == 0)
    return player.userID == FirebaseManager::Instance().GetUserId() ? MyName()
                                                                    : ShownName(player.userName);
  return player.weeksAgo == 1 ? StringUtil::GetString("ranking_last_week")
                              : StringUtil::GetString("ranking_weeks_ago", player.weeksAgo);
}

}  // namespace

void UI_RankingListItem::Show() {
  const FResult_TopRanklist& data = record->data;
  SetRank(data.rank);
  SetCostume(data.profileImage);
  userName->SetText(ShownAs(data));
  power->SetText(ShownName(data.power));
  strength->SetActive(!data.power.empty());
  if (data.damage > 0)
    SetDamage(data.damage);
  else
    SetScore(data.stage);
}

void UI_RankingListItem::Set(int64_t rank) {
  SetRank(rank);
  SetCostume(CostumeModel::GetEquipName());
  userName->SetText(MyName());
  power->SetText(Tandrel::NumberDisplay::Divided(StatusConnector::GetBattlePower()));
  SetScore(StageModel::GetHighestStageLevel());
}

void UI_RankingListItem::SetDamage(double damage) {
  score->SetText(Tandrel::NumberDisplay::Divided(damage));
}

void UI_RankingListItem::SetRank(int64_t rank) {
  const bool hasMedal = rank >= 1 && rank <= std::ssize(rankSprites);
  rankIcon->Owner().SetActive(hasMedal);
  if (hasMedal) rankIcon->SetSprite(rankSprites[static_cast<size_t>(rank - 1)]);
  rankLabel->SetText(rank > 0 ? std::to_string(rank) : "-");
}

void UI_RankingListItem::SetCostume(const std::string& costume) {
  box->Set();
  if (const auto row = CostumeModel::Get(costume))
    box->SetIcon(CostumeModel::GetProfileIcon(row->profileIcon())).SetFrame(row->profileFrame());
  else if (ColleagueModel::Get(costume))
    box->SetIcon(ColleagueModel::GetIcon(costume));
}

void UI_RankingListItem::SetScore(int64_t stage) {
  const int64_t shown = std::clamp<int64_t>(stage, 1, StageModel::GetLastStageLevel());
  score->SetText(StageModel::GetStageTitle(shown).second);
}
