#include <benchmark/benchmark.h>

#include "battle/buffs/BattleBuffModel.h"
#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/ui/Canvas.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/SkillBuffConnector.h"
#include "game/fronts/SkillPanelConnector.h"
#include "tests/play/Everything.h"

namespace {

// The battle's whole HUD with skills and buffs in all their places, the logic of a frame in which
// nothing changes. At most 100 us.
void ARestingHud(benchmark::State& state) {
  Engine::Begin(true);
  Template("GameManager").Make();
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
  Template("BattleHud").Make(&canvas);
  Engine::Frame(1.0 / 60);
  SkillPanelConnector::Set();
  for (int slot = 0; slot < 6; ++slot) {
    SkillPanelConnector::SetIcon(slot, "Skill_Donkey");
    SkillPanelConnector::SetAttribute(slot, AttributeType::Fire);
  }
  const auto buffs = BattleBuffModel::GetBuffList();
  for (int slot = 0; slot < 4; ++slot) SkillBuffConnector::Select(slot, buffs[slot]);
  for (int frame = 0; frame < 60; ++frame) Engine::Frame(1.0 / 60);
  for (auto _ : state) Engine::Frame(1.0 / 60);
  Engine::End();
}
BENCHMARK(ARestingHud)->Unit(benchmark::kMicrosecond);

// For a player who owns everything: what one event costs until all red dots are right. At most 100
// us.
void DotsAfterAnEvent(benchmark::State& state) {
  Engine::Begin(true);
  Template("GameManager").Make();
  // Nothing calls to a page that is not there.
  for (const char* page :
       {"Page_Veldan", "Page_Inventory", "Page_Colleague", "Page_Adventure", "Page_Store"})
    Assets::Define("templates", page, "<Object/>");
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
  Template("BottomMenu").Make(&canvas);
  Engine::Frame(1.0 / 60);
  Everything::Give();
  Engine::Frame(1.0 / 60);
  for (auto _ : state) {
    BottomConnector::RefreshAlarm();
    Engine::Frame(1.0 / 60);
  }
  Engine::End();
}
BENCHMARK(DotsAfterAnEvent)->Unit(benchmark::kMicrosecond);

// The hub at rest with a page open: the logic of a frame. At most 50 us.
void ARestingHubWithAPage(benchmark::State& state) {
  Engine::Begin(true);
  Template("GameManager").Make();
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
  Template("HubHud").Make(&canvas);
  Template("BottomMenu").Make(&canvas);
  Engine::Frame(1.0 / 60);
  Everything::Give();
  BottomConnector::Select(0, 1);
  for (int frame = 0; frame < 60; ++frame) Engine::Frame(1.0 / 60);
  for (auto _ : state) Engine::Frame(1.0 / 60);
  Engine::End();
}
BENCHMARK(ARestingHubWithAPage)->Unit(benchmark::kMicrosecond);

}  // namespace
