#include "ui/screens/stage/Popup_Ranking.h"

#include "engine/content/ContentType.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/scenes/LoadingManager.h"
#include "game/server/FirebaseManager.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/screens/stage/UI_RankingPanel.h"

COMPONENT(Popup_Ranking)

namespace {

bool StageRanking(const ShortcutEvent&) {
  auto& server = FirebaseManager::Instance();
  // Whoever plays without a server has nobody to compare himself with.
  if (server.nowServerIdx == 0) return false;
  const Completion<FResult_GetStageRanking> answer;
  server.fun_getStageRanking([answer](const FResult_GetStageRanking& reply) { answer.Set(reply); },
                             [answer] { answer.Set({}); });
  Popup_Ranking::Await(answer).Forget();
  return true;
}

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::StageRanking, StageRanking)

Task<> Popup_Ranking::Await(Completion<FResult_GetStageRanking> answer) {
  LoadingManager::Instance().Show(false);
  const FResult_GetStageRanking reply = co_await answer.Wait();
  LoadingManager::Instance().Hide();
  if (reply.result.empty()) {
    ToastMessageConnector::Tell("common_network_msg_fail");
    co_return;
  }
  const FResult_StageRanking& ranking = reply.result.front();
  if (ranking.topRanklist.empty())
    ToastMessageConnector::Tell("toast_purchase_unknown_error");
  else if (const auto popup = PopupConnector::Show<Popup_Ranking>())
    popup->Set(ranking.myRanking, ranking.topRanklist);
}

Popup_Ranking& Popup_Ranking::Set(int64_t myRank, const std::vector<FResult_TopRanklist>& records) {
  panel->Set(records).SetMyRank(myRank);
  return *this;
}
