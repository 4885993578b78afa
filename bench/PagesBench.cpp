#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/ui/Canvas.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "progression/gacha/GachaModel.h"
#include "tests/play/Everything.h"
#include "ui/screens/gacha/Popup_GachaResult.h"
#include "ui/screens/gear/Popup_EquipmentInfo.h"
#include "ui/screens/gear/Popup_EquipmentSelect.h"
#include "ui/screens/items/Popup_Currency.h"

namespace {

// The hub's menu before a player who owns everything.
class FullPlayer : public benchmark::Fixture {
 public:
  void SetUp(benchmark::State&) override {
    Engine::Begin(true);
    Template("GameManager").Make();
    SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
    Template("BottomMenu").Make(&canvas);
    Template("Popups").Make(&canvas);
    Template("ToastMessage").Make(&canvas);
    Frame();
    Everything::Give();
    Frame();
  }
  void TearDown(benchmark::State&) override { Engine::End(); }
  static void Frame() { Engine::Frame(1.0 / 60); }
};

// Tabs of the main pages, for the first time. At most 5 ms each.
BENCHMARK_DEFINE_F(FullPlayer, OpeningATabForTheFirstTime)(benchmark::State& state) {
  for (auto _ : state) {
    BottomConnector::Select(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    Frame();
  }
}
BENCHMARK_REGISTER_F(FullPlayer, OpeningATabForTheFirstTime)
    ->ArgNames({"page", "tab"})
    ->Args({0, 0})
    ->Args({0, 1})
    ->Args({0, 2})
    ->Args({0, 3})
    ->Args({1, 0})
    ->Args({1, 1})
    ->Args({1, 2})
    ->Args({2, 0})
    ->Args({2, 2})
    ->Args({2, 3})
    ->Args({4, 0})
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);

// Between two that he has seen. At most 0.5 ms.
BENCHMARK_DEFINE_F(FullPlayer, GoingBackToATab)(benchmark::State& state) {
  int tab = 0;
  for (int i = 0; i < 4; ++i) BottomConnector::Select(0, i % 2), Frame();
  for (auto _ : state) {
    BottomConnector::Select(0, tab ^= 1);
    Frame();
  }
}
BENCHMARK_REGISTER_F(FullPlayer, GoingBackToATab)->Unit(benchmark::kMillisecond);

// All weapons. At most 5 ms.
BENCHMARK_DEFINE_F(FullPlayer, OpeningTheListOfWeapons)(benchmark::State& state) {
  for (auto _ : state) {
    PopupConnector::Show<Popup_EquipmentSelect>()->Set("Weapon");
    Frame();
    state.PauseTiming();
    PopupConnector::HideAll();
    for (int frame = 0; frame < 30; ++frame) Frame();
    state.ResumeTiming();
  }
}
BENCHMARK_REGISTER_F(FullPlayer, OpeningTheListOfWeapons)->Unit(benchmark::kMillisecond);

// All his money, on tiles. At most 5 ms.
BENCHMARK_DEFINE_F(FullPlayer, OpeningThePurse)(benchmark::State& state) {
  for (auto _ : state) {
    PopupConnector::Show<Popup_Currency>();
    Frame();
    state.PauseTiming();
    PopupConnector::HideAll();
    for (int frame = 0; frame < 30; ++frame) Frame();
    state.ResumeTiming();
  }
}
BENCHMARK_REGISTER_F(FullPlayer, OpeningThePurse)->Unit(benchmark::kMillisecond);

// What the held dice button redraws. At most 0.2 ms.
BENCHMARK_DEFINE_F(FullPlayer, AThrowOfTheDice)(benchmark::State& state) {
  const auto popup = PopupConnector::Show<Popup_EquipmentInfo>();
  popup->Set("Weapon1").Select(1);
  for (int frame = 0; frame < 30; ++frame) Frame();
  for (auto _ : state) {
    popup->PlayDice();
    Frame();
  }
}
BENCHMARK_REGISTER_F(FullPlayer, AThrowOfTheDice)->Unit(benchmark::kMillisecond);

// From the tap to the popup of the first 35 tiles at most 4 ms; each further draw in it at most
// 0.2 ms.
BENCHMARK_DEFINE_F(FullPlayer, ADrawOf35)(benchmark::State& state) {
  for (auto _ : state) {
    GachaModel::GoGacha(GachaType::GachaEquipment, true, 35, false, true, {});
    Frame();
  }
}
BENCHMARK_REGISTER_F(FullPlayer, ADrawOf35)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_REGISTER_F(FullPlayer, ADrawOf35)->Unit(benchmark::kMillisecond);

}  // namespace
