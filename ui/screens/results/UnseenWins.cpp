#include "ui/screens/results/UnseenWins.h"

#include <utility>

#include "engine/core/PerRun.h"
#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/InventoryModel.h"
#include "game/scenes/SceneLoader.h"
#include "game/text/StringUtil.h"
#include "ui/kit/standard/Popup_Reward.h"
#include "ui/screens/results/LastingResult.h"

namespace {

struct Wins {
  int stages = 0;
  OrderedMap<int64_t> rewards;
};
PerRun<Wins> untold;

// Where he is by then: a jump may have led him home.
Task<> TellLater() {
  co_await WaitUntil(
      [] { return LastingResult::HasRoom() && !SceneLoader::Instance().isSceneLoading; });
  const Wins wins = std::exchange(*untold, {});
  if (const auto popup = PopupConnector::Show<Popup_Reward>())
    popup->SetInfo(Tandrel::StringUtil::GetString("stage_result_unseen", wins.stages), wins.rewards,
                   {});
}

}  // namespace

void UnseenWins::Add(const OrderedMap<int64_t>& rewards) {
  for (const auto& [item, count] : rewards)
    InventoryModel::AddItemInResult(untold->rewards, item, count);
  if (++untold->stages == 1) TellLater().Forget();
}
