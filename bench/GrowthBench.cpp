#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Canvas.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/BottomConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/gear/AlarmManager.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/TrainingModel.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/items/CurrencyType.h"
#include "tests/game/SavedGame.h"
#include "ui/hud/menu/BottomMenu.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/screens/growth/UI_GrowthItem.h"

namespace {

class Player {
 public:
  Player() {
    for (const auto& [limitation, gate] : RequirementSystemSO::Instance()->limitationMap)
      gate->state = LimitationState::Open;
    game.Run(0.2);
  }

 private:
  const LogCapture quiet;
  SavedGame game;
};

// Each red dot of the equipment, after a change, for a player who owns all of it: at most 100 µs.
void RefreshingAllRedDots(benchmark::State& state) {
  Player player;
  for (const auto& item : EquipmentModel::DataMap()) {
    InventoryModel::AddInventoryItem(item->name(), 1, "bench");
    InventoryModel::GetMyItemInfo(item->name())->value = 0;
  }
  auto& alarms = *Tandrel::GameManager::Instance().alarmManager;
  for (const auto& type : EnumMembers<AlarmType>()) alarms.AddListener(type.value, [](bool) {});
  const auto ring = InventoryModel::GetMyItemInfo("Ring1");
  for (auto _ : state) {
    ring->Add(0, "bench");
    benchmark::DoNotOptimize(alarms.GetValue(AlarmType::Equip_Enforce));
  }
}
BENCHMARK(RefreshingAllRedDots)->Unit(benchmark::kMicrosecond);

// With the main quest that waits for it: at most 20 µs, for there are many in a second.
void CountingADefeatedFoe(benchmark::State& state) {
  Player player;
  for (auto _ : state) RequirementItemSO::Get(E_Requirement::MonsterKillCount)->LogValue(1);
}
BENCHMARK(CountingADefeatedFoe)->Unit(benchmark::kMicrosecond);

// The bottom menu over an empty scene, before that player.
struct Menu {
  Player player;
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();

  Menu() {
    Template("BattlePowerBanner").Make(&canvas);
    Template("BottomMenu").Make(&canvas);
    Engine::Frame(1.0 / 60);
  }
};

// For the first time, which makes it, to its first frame: at most 5 ms, or the tap is felt.
void OpeningTheHerosGrowth(benchmark::State& state) {
  Menu menu;
  for (auto _ : state) {
    BottomConnector::Select(0, 1);
    Engine::Frame(1.0 / 60);
    state.PauseTiming();
    BottomConnector::controller->Owner().DestroyNow();
    Template("BottomMenu").Make(&menu.canvas);
    Engine::Frame(1.0 / 60);
    state.ResumeTiming();
  }
}
BENCHMARK(OpeningTheHerosGrowth)->Unit(benchmark::kMicrosecond);

// One of the fifty a second of a held card, with the frame that follows it and the letters that
// changed: at most 200 µs.
void ALevelOfAHeldCard(benchmark::State& state) {
  Menu menu;
  BottomConnector::Select(0, 1);
  CurrencyModel::Add(CurrencyType::Gold, BigInteger::Pow10(12), "bench");
  const auto card = menu.canvas.FindBelow<UI_GrowthItem>();
  const auto training = TrainingModel::GetTraining(card->identifer);
  for (auto _ : state) {
    if (training->value > 7) training->value = 0;
    card->button->OnPointerDown();
    card->button->OnPointerUp();
    Engine::Frame(0.02);
    Renderer::Prepare();
  }
}
BENCHMARK(ALevelOfAHeldCard)->Unit(benchmark::kMicrosecond);

}  // namespace
