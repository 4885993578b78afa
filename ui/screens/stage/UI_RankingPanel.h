#pragma once

#include "game/server/ServerResults.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopupPanel.h"

class ScrollList;
class UI_RankingListItem;

// Its identifier is the player's.
struct RankScrollData : ScrollData {
  FResult_TopRanklist data;
};

// A ranking by its places, and the player's own.
class UI_RankingPanel : public BasePopupPanelRanking {
 public:
  Ref<UI_RankingListItem> item;
  Ref<ScrollList> scroll;
  FIELDS(item, scroll)

  using BasePopupPanelRanking::Set;
  UI_RankingPanel& Set(const std::vector<FResult_TopRanklist>& records) override;
  UI_RankingPanel& SetMyRank(int64_t rank) override;
};
