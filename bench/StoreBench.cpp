#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/ui/Canvas.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/save/UserInfoModel.h"
#include "tests/play/Everything.h"
#include "ui/hud/menu/BottomMenu.h"
#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/standard/Popup_Reward.h"

namespace {

constexpr int store = 4, packs = 1, daily = 2, premium = 4;

// The hub's menu before a player who can pay for anything.
class StoreShelves : public benchmark::Fixture {
 public:
  void SetUp(benchmark::State&) override {
    Engine::Begin(true);
    Template("GameManager").Make();
    SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
    Template("BottomMenu").Make(&canvas);
    Template("Popups").Make(&canvas);
    Template("ToastMessage").Make(&canvas);
    Frame();
    Everything::Open();
    Open(0);
  }
  void TearDown(benchmark::State&) override { Engine::End(); }
  static void Frame() { Engine::Frame(1.0 / 60); }
  static void Open(int tab) {
    BottomConnector::Select(store, tab);
    Frame();
  }
};

// At most 6 ms, after other benches: the first one of a run also loads the font.
BENCHMARK_DEFINE_F(StoreShelves, OpeningThemForTheFirstTime)(benchmark::State& state) {
  for (auto _ : state) Open(static_cast<int>(state.range(0)));
}
BENCHMARK_REGISTER_F(StoreShelves, OpeningThemForTheFirstTime)
    ->ArgName("tab")
    ->Arg(packs)
    ->Arg(daily)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);

// At most 0.5 ms.
BENCHMARK_DEFINE_F(StoreShelves, OpeningThemAgain)(benchmark::State& state) {
  Open(packs);
  for (auto _ : state) {
    state.PauseTiming();
    Open(premium);
    state.ResumeTiming();
    Open(packs);
  }
}
BENCHMARK_REGISTER_F(StoreShelves, OpeningThemAgain)->Unit(benchmark::kMillisecond);

// With all that it redraws, but the popup of what he gets: it waits for the one that is open. At
// most 0.5 ms.
BENCHMARK_DEFINE_F(StoreShelves, APurchase)(benchmark::State& state) {
  Open(daily);
  PopupConnector::Show<Popup_Reward>();
  for (int frame = 0; frame < 30; ++frame) Frame();
  const auto about = std::make_shared<BottomEventData>();
  about->value = "daily_accessory";
  for (auto _ : state) {
    BottomConnector::controller->OnEvent(about, BottomEventType::BuyIAP);
    Frame();
    state.PauseTiming();
    for (const auto& record : UserInfoModel::Instance().purchaseInfos) record->value = 0;
    state.ResumeTiming();
  }
}
BENCHMARK_REGISTER_F(StoreShelves, APurchase)->Unit(benchmark::kMillisecond);

}  // namespace
