/*
 * Times two things that running events make frequent: opening the mission shop by its shortcut,
 * and counting one defeated monster for the quests that follow it. The fixture starts the engine
 * and the game anew for each benchmark and ends the engine afterwards.
 */
#include <benchmark/benchmark.h>

#include <limits>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/ui/Canvas.h"
#include "game/counters/QuestInfo.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/root/GameManager.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/events/GameEventSystem.h"

namespace {

// With a mission shop and a rush that run.
class Fairs : public benchmark::Fixture {
 public:
  // The order matters: the game manager has to exist before its instance is asked for the event
  // system, and the popups need their canvas. A frame passes after each half.
  void SetUp(benchmark::State&) override {
    Engine::Begin(true);
    Template("GameManager").Make();
    SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
    Template("Popups").Make(&canvas);
    Frame();
    Tandrel::GameManager::Instance().gameEventSystem->FollowCalendar();
    Frame();
  }
  void TearDown(benchmark::State&) override { Engine::End(); }
  static void Frame() { Engine::Frame(1.0 / 60); }
};

// At most 2 ms.
BENCHMARK_DEFINE_F(Fairs, OpeningTheMissionShop)(benchmark::State& state) {
  for (auto _ : state) {
    ShortcutModel::Move(ShortcutType::MissionShop);
    Frame();
    // Checking and closing are not timed. The 30 frames give the popup half a second of game time
    // to go, so the next round opens it again.
    state.PauseTiming();
    if (!PopupConnector::IsOpen()) state.SkipWithError("it is closed");
    PopupConnector::HideAll();
    for (int frame = 0; frame < 30; ++frame) Frame();
    state.ResumeTiming();
  }
}
BENCHMARK_REGISTER_F(Fairs, OpeningTheMissionShop)->Unit(benchmark::kMillisecond);

// Two missions of the shop and three quests of the rush count it. At most 2 µs.
BENCHMARK_DEFINE_F(Fairs, AFallenFoe)(benchmark::State& state) {
  const auto counter = RequirementItemSO::Get(E_Requirement::MonsterKillCount);
  // None of them is ever done.
  int followers = 0;
  for (const MissionEvent* event :
       {static_cast<MissionEvent*>(GameEventModel::GetMissionShopInfo()),
        static_cast<MissionEvent*>(GameEventModel::GetRushInfo())})
    for (const auto& quest : event->questInfos())
      if (quest->requirement == "MonsterKillCount") {
        // Out of reach for steps of 1, so each round does the same work.
        quest->goal = std::numeric_limits<int64_t>::max();
        ++followers;
      }
  // Another number of followers would make the limit meaningless; an error set here keeps the loop
  // from running.
  if (followers != 5) state.SkipWithError("not five missions");
  for (auto _ : state) counter->LogValue(1);
}
BENCHMARK_REGISTER_F(Fairs, AFallenFoe);

}  // namespace
