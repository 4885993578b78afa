#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "game/server/ServerResults.h"
#include "ui/kit/popup/BasePopup.h"

class UI_RankingPanel;

// Who has come how far, with the player's own place at the foot.
class Popup_Ranking : public PopupOf<Popup_Ranking> {
 public:
  Ref<UI_RankingPanel> panel;
  FIELDS_OF(BasePopup, panel)

  // Covers the screen until the answer is there and shows it. After ten seconds it gives up, and
  // what comes then opens nothing.
  static Task<> Await(Completion<FResult_GetStageRanking> answer);

  Popup_Ranking& Set(int64_t myRank, const std::vector<FResult_TopRanklist>& records);
};
