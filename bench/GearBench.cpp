/*
 * Times the mass actions on a full inventory: levelling, drawing gear and treasures, and the
 * questions behind the red dots. Each benchmark makes its own collector, and those that use up or
 * pile up what they measure put the inventory back outside the timing or start with more currency
 * than they can spend.
 */
#include <benchmark/benchmark.h>

#include "engine/core/Log.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/items/CurrencyType.h"
#include "tables/treasures/DB_Treasure.h"
#include "tests/game/SavedGame.h"

namespace {

constexpr InventoryType equipment[] = {InventoryType::Weapon, InventoryType::Armor,
                                       InventoryType::Ring, InventoryType::Necklace};

// A player who owns every piece of gear and wears some.
class Collector {
 public:
  // The saved game is a member, so it already stands when this body fills the inventory. The gates
  // are opened before the strongest pieces are put on.
  Collector() {
    for (const auto& item : EquipmentModel::DataMap())
      InventoryModel::AddInventoryItem(item->name(), 1, "bench");
    for (const auto& [limitation, gate] : RequirementSystemSO::Instance()->limitationMap)
      gate->state = LimitationState::Open;
    for (const char* group : {"Equipment", "SpiritStone"})
      EquipmentModel::SetStrongestEquipmentAll(group);
  }
  // Static, for it changes the one inventory that all models share; level and copies become the
  // same for every item.
  static void Fill(int level, int64_t copies) {
    for (const auto& [name, item] : EquipmentModel::InventoryMap()) {
      item->level = level;
      item->value = copies;
    }
  }

 private:
  // Declared before the game, so it is there while the game starts and is still there while it
  // ends.
  const LogCapture quiet;
  SavedGame game;
};

// 120 items, each of which gains some levels: at most 1 ms.
void LevellingAllGear(benchmark::State& state) {
  Collector player;
  for (auto _ : state) {
    state.PauseTiming();
    // Levelling changes the items, so each round starts again from level 1 with 12 copies;
    // otherwise later rounds would find less to do.
    Collector::Fill(1, 12);
    state.ResumeTiming();
    for (const auto kind : equipment) EquipmentModel::LevelUpAll(kind);
  }
}
BENCHMARK(LevellingAllGear)->Unit(benchmark::kMicrosecond);

// 35 items with the request to save them: at most 200 µs.
void DrawingGear(benchmark::State& state) {
  Collector player;
  CurrencyModel::Add(CurrencyType::Ruby, int64_t{1} << 50, "bench");
  for (auto _ : state) GachaModel::GoGacha(GachaType::GachaEquipment, false, 35, false, true, {});
}
BENCHMARK(DrawingGear)->Unit(benchmark::kMicrosecond);

// 35 treasures: at most 200 µs.
void DrawingTreasures(benchmark::State& state) {
  Collector player;
  CurrencyModel::Add(CurrencyType::TreasureCoin, int64_t{1} << 50, "bench");
  std::vector<std::string> newOnes;
  for (auto _ : state) {
    state.PauseTiming();
    // Back to one of each treasure, or the rounds would differ as the copies and levels grow.
    for (const auto& row : DB_Treasure::FindEntities())
      InventoryModel::GetUserInfoEtcToAdd(row->name())->value = 1;
    state.ResumeTiming();
    TreasureModel::GachaTreasure(35, newOnes);
  }
}
BENCHMARK(DrawingTreasures)->Unit(benchmark::kMicrosecond);

// All that the red dots of the gear ask, with none of them on: at most 100 µs.
void LookingForWhatCanGrow(benchmark::State& state) {
  Collector player;
  // Without copies nothing can be levelled, so the search finds no early answer and has to look
  // through all items.
  Collector::Fill(1, 0);
  for (auto _ : state) {
    benchmark::DoNotOptimize(EquipmentModel::CanListLevelUpAlarmEquipAllList({}));
    benchmark::DoNotOptimize(EquipmentModel::CheckStrongEquipmentEquip());
  }
}
BENCHMARK(LookingForWhatCanGrow)->Unit(benchmark::kMicrosecond);

}  // namespace
