#include <benchmark/benchmark.h>

#include "battle/stages/StageModel.h"
#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/ui/Canvas.h"
#include "ui/hud/SkillBuffConnector.h"
#include "ui/hud/SkillPanelConnector.h"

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
  const auto buffs = StageModel::GetBuffList();
  for (int slot = 0; slot < 4; ++slot) SkillBuffConnector::Select(slot, buffs[slot]);
  for (int frame = 0; frame < 60; ++frame) Engine::Frame(1.0 / 60);
  for (auto _ : state) Engine::Frame(1.0 / 60);
  Engine::End();
}
BENCHMARK(ARestingHud)->Unit(benchmark::kMicrosecond);

}  // namespace
