#include "ui/screens/stage/Popup_Ranking.h"

#include "engine/content/ContentType.h"
#include "ui/screens/stage/UI_RankingPanel.h"

COMPONENT(Popup_Ranking)

Popup_Ranking& Popup_Ranking::Set(int64_t myRank, const std::vector<FResult_TopRanklist>& records) {
  panel->Set(records).SetMyRank(myRank);
  return *this;
}
