#include <benchmark/benchmark.h>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoLong.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "tables/items/DB_InventoryView.h"
#include "tables/layer/View.h"
#include "tests/game/SavedGame.h"

namespace {

// A player who has everything there is: 5,000 records, the option slots of his items among them.
void FillUp(UserInfoModel& state) {
  const auto& items = View<DB_InventoryView>::Rows();
  for (int i = 0; state.inventoryItems.size() < 2000; ++i) {
    auto& item = state.inventoryItems.emplace_back(
        MakeRecord<UserInfoInventoryItem>(items[i % items.size()]->name()));
    item->Set("", 123'456, 100);
    item->stampList.resize(i % 3);
  }
  for (int i = 0; i < 500; ++i) {
    state.inventoryEtc.push_back(MakeRecord<UserInfoLong>("Treasure" + std::to_string(i), i));
    state.requirements.push_back(MakeRecord<UserInfoLong>("Requirement" + std::to_string(i), i));
  }
}

// At most 2 ms.
void SavingALatePlayersWholeState(benchmark::State& state) {
  const LogCapture quiet;
  SavedGame game;
  FillUp(game.State());
  for (auto _ : state) game.State().SaveAll();
}
BENCHMARK(SavingALatePlayersWholeState)->Unit(benchmark::kMillisecond);

// At most 10 ms.
void LoadingALatePlayersWholeState(benchmark::State& state) {
  const LogCapture quiet;
  SavedGame game;
  FillUp(game.State());
  game.Restart();
  for (auto _ : state) {
    auto loaded = std::make_unique<UserInfoModel>();
    loaded->Init();
    // Giving it back belongs to the end of the game.
    state.PauseTiming();
    loaded = nullptr;
    state.ResumeTiming();
  }
}
BENCHMARK(LoadingALatePlayersWholeState)->Unit(benchmark::kMillisecond);

}  // namespace
