#include "liveops/store/StoreOrders.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Wait.h"
#include "engine/system/Preferences.h"
#include "game/save/UserInfoModel.h"
#include "game/scenes/LoadingManager.h"
#include "liveops/store/PaymentService.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreView.h"

namespace {

// More than any store hands over again.
constexpr size_t mostNoted = 100;

// What the store has told, from whichever thread.
struct Arrivals {
  std::mutex mutex;
  std::vector<PaidOrder> paid;
  std::vector<std::string> refused;
};

struct State {
  std::shared_ptr<Arrivals> arrivals = std::make_shared<Arrivals>();
  std::unique_ptr<PaymentService> service;
  // Who waits for which goods.
  std::map<std::string, Callback<void()>> awaited;
  bool isTaking = false;
};
PerRun<State> state;

PaymentService& Service() {
  if (state->service) return *state->service;
  state->service = PaymentService::ForThisBuild();
  const auto arrivals = state->arrivals;
  state->service->Begin({[arrivals](const PaidOrder& order) {
                           std::lock_guard lock(arrivals->mutex);
                           arrivals->paid.push_back(order);
                         },
                         [arrivals](const std::string& pid) {
                           std::lock_guard lock(arrivals->mutex);
                           arrivals->refused.push_back(pid);
                         }});
  return *state->service;
}

// False for goods of another version of the game: they wait until there is one that knows them.
bool Give(const PaidOrder& order) {
  auto& noted = UserInfoModel::Instance().receivedOrders;
  if (std::ranges::find(noted, order.id) != noted.end()) return true;
  const auto awaited = state->awaited.extract(order.pid);
  const Callback<void()> onComplete = awaited ? awaited.mapped() : Callback<void()>();
  // The screen that sold it may be closed by now.
  const bool isLate = !awaited || onComplete.IsGone();
  const std::string product = StoreModel::GetIdByPid(order.pid);
  if (!StoreModel::PurchaseSuccess(product, onComplete, order.id, isLate)) return false;
  // A notice names how many of these packages came.
  if (StoreModel::GetView(product)->storeType() == StoreType::GPP)
    Preferences::SetInt(product, Preferences::GetInt(product) + 1);
  noted.push_back(order.id);
  if (noted.size() > mostNoted) noted.erase(noted.begin());
  return true;
}

Task<> TakeOrder(PaidOrder order) {
  if (!Give(order)) co_return;
  auto& player = UserInfoModel::Instance();
  player.SaveAll();
  // Where nothing is saved any more it stays open, for whoever plays on with the save.
  while (player.stopSave || !player.IsSaved()) co_await NextFrame();
  Service().Finish(order.id);
}

Task<> TakeAll() {
  while (true) {
    std::vector<PaidOrder> paid;
    std::vector<std::string> refused;
    {
      std::lock_guard lock(state->arrivals->mutex);
      paid.swap(state->arrivals->paid);
      refused.swap(state->arrivals->refused);
    }
    for (const std::string& pid : refused) state->awaited.erase(pid);
    for (const PaidOrder& order : paid) TakeOrder(order).Forget();
    co_await NextFrame();
  }
}

}  // namespace

void StoreOrders::Begin() {
  if (std::exchange(state->isTaking, true)) return;
  Service();
  TakeAll().Forget();
}

void StoreOrders::Buy(const std::string& product, Callback<void()> onComplete) {
  Begin();
  const auto view = StoreModel::GetView(product);
  const std::string pid = StoreModel::GetPid(product);
  state->awaited[pid] = std::move(onComplete);
  Service().Buy({pid, StoreModel::GetLocalText(product), view->price()});
}

bool StoreOrders::IsPending(const std::string& product) {
  const std::string pid = StoreModel::GetPid(product);
  return !pid.empty() && Service().IsPending(pid);
}

std::string StoreOrders::PriceText(int cents) {
  char text[32];
  std::snprintf(text, sizeof(text), "$%d.%02d", cents / 100, cents % 100);
  return text;
}
