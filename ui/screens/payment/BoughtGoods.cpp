// Shows what a purchase has brought, one after the other.
#include <deque>

#include "engine/core/Answers.h"
#include "engine/core/PerRun.h"
#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "game/scenes/SceneLoader.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreView.h"
#include "ui/kit/standard/Popup_Reward.h"
#include "ui/screens/payment/PointsNotice.h"

namespace {

PerRun<std::deque<GoodsBought>> waiting;

bool IsPlaceFree(const GoodsBought& bought) {
  if (SceneLoader::Instance().isSceneLoading) return false;
  if (!PopupConnector::IsOpen()) return true;
  // He sees at once what he has just bought, also in the popup that sold it; but a fight's end, and
  // what he got before, he sees first.
  return !bought.isLate && !Tandrel::GameManager::isBattleScene() &&
         !PopupConnector::GetNowPopup().As<Popup_Reward>();
}

void ShowOne(const GoodsBought& bought) {
  if (StoreModel::GetView(bought.product)->storeType() == StoreType::GPP) {
    PointsNotice::Show();
    return;
  }
  const auto popup = PopupConnector::Show<Popup_Reward>();
  if (!popup) return;
  // A right is no item: its name tells what he got.
  const bool isRight = StoreModel::GetItems(bought.product).empty();
  popup->SetInfo(isRight ? StoreModel::GetLocalText(bought.product)
                         : Tandrel::StringUtil::GetString("title_reward_get"),
                 bought.items, {});
}

Task<> ShowAll() {
  while (!waiting->empty()) {
    // On a later frame, when whoever sold it is done.
    co_await NextFrame();
    if (!IsPlaceFree(waiting->front())) continue;
    ShowOne(waiting->front());
    waiting->pop_front();
  }
}

void ShowBought(const GoodsBought& bought) {
  // Their screen shows itself what it sells, if it is there.
  const bool isPass = StoreModel::GetView(bought.product)->storeType() == StoreType::Pass;
  if (!bought.isLate && isPass) return;
  // Nobody else waits for it.
  if (bought.isLate) BottomConnector::Refresh();
  waiting->push_back(bought);
  if (waiting->size() == 1) ShowAll().Forget();
}

}  // namespace

ANSWERS(GoodsBought, ShowBought)
