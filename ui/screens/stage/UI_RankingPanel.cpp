#include "ui/screens/stage/UI_RankingPanel.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/ui/ScrollList.h"
#include "ui/screens/stage/UI_RankingListItem.h"

COMPONENT(UI_RankingPanel)

UI_RankingPanel& UI_RankingPanel::Set(const std::vector<FResult_TopRanklist>& records) {
  std::vector<std::shared_ptr<RankScrollData>> rows;
  for (const FResult_TopRanklist& record : records) {
    rows.push_back(std::make_shared<RankScrollData>());
    rows.back()->identifier = record.userID;
    rows.back()->data = record;
  }
  std::stable_sort(rows.begin(), rows.end(),
                   [](const auto& a, const auto& b) { return a->data.rank < b->data.rank; });
  scroll->Fill(rows);
  Owner().SetActive(true);
  return *this;
}

UI_RankingPanel& UI_RankingPanel::SetMyRank(int64_t rank) {
  item->Set(rank);
  return *this;
}
