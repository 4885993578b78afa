#pragma once

#include <vector>

#include "ui/kit/popup/BasePopupPanel.h"

class UI_WorldBossRewardItem;

// What all places earn, and the player's own.
template <class Base>
class RewardPanelOf : public Base {
 public:
  std::vector<Ref<UI_WorldBossRewardItem>> items;
  Ref<UI_WorldBossRewardItem> myRanking;
  FIELDS(items, myRanking)

  Base& _Set() override;
  Base& _Refresh() override;
};

class UI_DeungeonRankingRewardPanel : public RewardPanelOf<BasePopupPanelDungeonRanking> {};

// The same in the ranking of stages, which pays nothing yet.
class UI_RankingRewardPanel : public RewardPanelOf<BasePopupPanelRanking> {};
