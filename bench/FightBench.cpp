#include <benchmark/benchmark.h>

#include "battle/effects/HitFlash.h"
#include "battle/effects/HpBarHehavior.h"
#include "battle/effects/HpEffectSpawner.h"
#include "battle/field/BackgroundBehaviour.h"
#include "battle/hits/ActionInfo.h"
#include "battle/pools/EffectSpawner.h"
#include "battle/pools/PoolSO.h"
#include "characters/animation/SpineController.h"
#include "characters/units/UnitInterfaces.h"
#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/motion/Animator.h"
#include "game/root/GameConfig.h"

namespace {

class Sparrer : public Component, public IEffectContainer {
 public:
  Ref<SpineController> spine;
  Ref<HpBarHehavior> hpBar;
  Ref<HitFlash> flash;
  Ref<Animator> ani;
  FIELDS(spine, hpBar, flash, ani)

  SceneObject& EffectBaseParent() const override { return Owner(); }
  std::vector<Ref<SceneObject>>& ObjectToDestroyWhenDisable() override { return made; }

 private:
  std::vector<Ref<SceneObject>> made;
};
COMPONENT(Sparrer)

// The logic of a frame with 60 units that walk with the ground and strike once a second, with their
// bars, flashes, effects and numbers. At most 50 us.
void FightingUnits(benchmark::State& state) {
  constexpr int count = 60;
  Engine::Begin(true);
  DataAsset::Load<GameConfig>("GameConfig")->Set();
  Assets::Define("templates", "Sparrer", R"(<Sparrer>
      <add><FieldGroup sortingLayer="FieldObject"/></add>
      <add><HitFlash id="flash"/></add>
      <add><Animator id="ani" data="FoeMotion"/></add>
      <SpriteView sprite="shadow"/>
      <Object name="body"><SpineController id="spine"><add><Skeleton/></add></SpineController></Object>
      <Use template="HpBar" id="hpBar"/></Sparrer>)");
  auto& ground = Template("Map1").Make<BackgroundBehaviour>();
  auto& effects = SceneObject::Create("effects").Add<EffectSpawner>();
  effects.pool = DataAsset::Load<PoolSO>("EffectPool");
  auto& numbers = SceneObject::Create("numbers").Add<HpEffectSpawner>();
  numbers.pool = DataAsset::Load<PoolSO>("HpEffectPool");
  std::vector<Sparrer*> units;
  for (int i = 0; i < count; ++i) {
    Sparrer& unit = Template("Sparrer").Make<Sparrer>();
    unit.spine->SetAsset(DataAsset::Load<CharacterSpineSO>("Wolf_Fire"));
    unit.spine->Set(&unit);
    ground.AddExtra(unit.Owner());
    units.push_back(&unit);
  }

  int turn = 0;
  const auto fight = [&] {
    Sparrer& unit = *units[turn++ % count];
    unit.spine->SetActionOrder("Attack1", false, -1, 0.2f, "Idle", nullptr);
    unit.hpBar->SetHpBar(turn % 7 / 7.0);
    unit.flash->Flash();
    unit.ani->SetTrigger("Damage");
    effects.SpawnItem("HitClaw", unit.Owner().Position());
    numbers.SpawnItem(turn * 97.0, unit.Owner().Position());
    ground.TranslateX(turn % 2 ? -0.04f : 0.04f, false);
    Engine::Frame(1.0 / 60);
  };
  for (int i = 0; i < 200; ++i) fight();
  for (auto _ : state) fight();
  Engine::End();
}
BENCHMARK(FightingUnits)->Unit(benchmark::kMicrosecond);

}  // namespace
