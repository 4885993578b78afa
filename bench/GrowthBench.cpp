#include <benchmark/benchmark.h>

#include "engine/core/Log.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "progression/gear/AlarmManager.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tests/game/SavedGame.h"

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

}  // namespace
