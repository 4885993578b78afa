#pragma once

#include <cstdint>
#include <vector>

#include "ui/kit/popup/BasePopup.h"

class UI_RankingPanel;
struct FResult_TopRanklist;

// Who has come how far, with the player's own place at the foot.
class Popup_Ranking : public PopupOf<Popup_Ranking> {
 public:
  Ref<UI_RankingPanel> panel;
  FIELDS_OF(BasePopup, panel)

  Popup_Ranking& Set(int64_t myRank, const std::vector<FResult_TopRanklist>& records);
};
