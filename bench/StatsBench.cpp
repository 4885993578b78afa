/*
 * Times a change of stats and a single read of one for a player late in the game. LatePlayer
 * starts the engine and fills the shared models, and both benchmarks then work on that global
 * state through StatusConnector. The engine is ended with the LatePlayer object, so each benchmark
 * keeps one as a local variable for its whole run.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "game/items/InventoryModel.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"

namespace {

// A player who owns everything there is and wears six skills and six spirit stones.
class LatePlayer {
 public:
  LatePlayer() {
    Engine::Begin(true);
    Template("GameManager").Make();
    auto& state = UserInfoModel::Instance();
    state.colleagues.push_back(
        MakeRecord<UserInfoColleague>("Colleague1", 100, 0, 0, RecordList<UserInfoLong>()));
    ColleagueModel::SetColleagueInfo();
    hub = StatusConnector::Instance().Get();
    for (const auto& item : View<DB_EquipmentView>::Rows()) {
      InventoryModel::GetUserInfoInventoryItemToAdd(item->name())->level = 50;
      hub->statusMap.Get(item->statusOwn())->SetStatusItem(item->name(), item->statusValueOwnMin());
    }
    for (int i = 0; i < 6; ++i) {
      Wear("Skill", i, DB_Skill::GetEntity(i)->name());
      Wear("SpiritStone", i, DB_SpiritStone::GetEntity(i)->name());
    }
    InventoryModel::GetEquipItem(EquippedType::Colleague)->Change("Colleague1");
  }
  ~LatePlayer() { Engine::End(); }

  StatusConnector* hub;

 private:
  static void Wear(const std::string& row, int place, const std::string& item) {
    // Slots count from 1 and places from 0: row Skill with place 0 gives Skill1, with place 5
    // Skill6. Each such name must exist in EquippedType, as the parsed result is dereferenced at
    // once.
    const auto slot = EnumParse<EquippedType>(row + std::to_string(place + 1));
    InventoryModel::GetEquipItem(*slot)->Change(item);
  }
};

// Twenty stats and battle power: at most 20 µs.
void AChangeOfGear(benchmark::State& state) {
  LatePlayer player;
  std::vector<Tandrel::StatusInfo*> touched;
  for (const auto& [name, stat] : player.hub->statusMap)
    if (name.ends_with("EquipmentEquip")) touched.push_back(stat.Get());
  for (const char* name : {"AttackDamageMultiplier", "HealthPowerMultiplier", "DefenceMultiplier",
                           "CriticalRateIncrease", "AttackSpeedMultiplier", "Accuracy"})
    touched.push_back(player.hub->statusMap.Get(name).Get());
  // Six are named above, so 14 must have come from the suffix. With another count the limit for
  // twenty would mean nothing, and the error keeps the loop from running.
  if (touched.size() != 20) state.SkipWithError("not twenty stats");
  double value = 0;
  for (auto _ : state) {
    // Goes 0.01, 0.02, 0.01 and so on, so that no round sets the same value as the round before.
    value = value == 0.01 ? 0.02 : 0.01;
    for (auto* stat : touched) stat->SetStatusItem("Weapon30", value);
    benchmark::DoNotOptimize(StatusConnector::GetBattlePower());
  }
}
BENCHMARK(AChangeOfGear);

// What each blow of a battle asks several times: at most 0.1 µs.
void ReadingAStat(benchmark::State& state) {
  LatePlayer player;
  for (auto _ : state)
    benchmark::DoNotOptimize(StatusConnector::GetValue(FinalStatusType::AttackDamageIncrease));
}
BENCHMARK(ReadingAStat);

}  // namespace
