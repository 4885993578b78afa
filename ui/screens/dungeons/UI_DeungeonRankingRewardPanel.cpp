#include "ui/screens/dungeons/UI_DeungeonRankingRewardPanel.h"

#include "battle/dungeons/DungeonModel.h"
#include "engine/content/ContentType.h"
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"
#include "ui/screens/dungeons/UI_WorldBossRewardItem.h"

COMPONENT(UI_DeungeonRankingRewardPanel)
COMPONENT(UI_RankingRewardPanel)

template <class Base>
Base& RewardPanelOf<Base>::_Set() {
  Base::_Set();
  return _Refresh();
}

template <class Base>
Base& RewardPanelOf<Base>::_Refresh() {
  for (int place = 0; place < static_cast<int>(items.size()); ++place) {
    const bool isThere = place < DungeonModel::GetWorldBossListCount();
    items[place]->Owner().SetActive(isThere);
    if (isThere) items[place]->Set(*DungeonModel::GetWorldBoss(place));
  }
  myRanking->SetMyRanking();
  return *this;
}

template class RewardPanelOf<BasePopupPanelDungeonRanking>;
template class RewardPanelOf<BasePopupPanelRanking>;
