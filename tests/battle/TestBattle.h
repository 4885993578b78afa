/*
 * Gives battle code an IBattle to talk to without a real stage. TestBattle makes its spawners in
 * OnCreate and hands them out through the getters, while the calls that would move a battle on do
 * nothing. Fighter is the target beside it: on creation it registers itself with McBehaviour, and
 * it records the hits it receives instead of losing health. Tests change the public fields
 * directly and read the results from them.
 */
#pragma once

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/drops/DropSpawner.h"
#include "battle/effects/HpEffectSpawner.h"
#include "battle/field/BackgroundBehaviour.h"
#include "battle/foes/EnemyBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/pools/EffectSpawner.h"
#include "battle/pools/PoolSO.h"
#include "battle/spawners/CharacterSpawner.h"
#include "battle/spawners/UI_EffectSpawner.h"
#include "battle/stages/StageSO.h"
#include "characters/hero/McBehaviour.h"
#include "game/root/IBattle.h"

// A battle that runs, with all its spawners and nothing that it wants.
class TestBattle : public Component, public IBattle {
 public:
  bool isGameOn = true;
  Ref<BackgroundBehaviour> background;
  // The leading colons name the type; inside this class the methods of the same names would hide
  // it.
  Ref<::EnemySpawner> enemies;
  Ref<::EffectSpawner> effects, projectiles;
  Ref<::HpEffectSpawner> numbers;
  Ref<::DropSpawner> drops;
  // Empty unless the test brings a party.
  Ref<::CharacterSpawner> party;
  // OnCreate leaves these three empty. A test that needs one must set it, or the getter hands out
  // an empty reference.
  Ref<::MainCameraBehaviour> camera;
  Ref<BattleBuffBehaviour> buffs;
  Ref<::StageSO> staging;
  bool isAutoSkill = false;
  bool isAutoBuff = false;

  Ref<::StageSO> StageSO() override { return staging; }
  bool IsAutoSkill() override { return isAutoSkill; }
  void SetAutoSkill(bool value) override { isAutoSkill = value; }
  bool IsAutoBuff() override { return isAutoBuff; }
  void SetAutoBuff(bool value) override { isAutoBuff = value; }
  bool IsGameOn() override { return isGameOn; }
  bool IsPlayTuto() override { return false; }
  Ref<BackgroundBehaviour> Background() override { return background; }
  Ref<BattleBuffBehaviour> BattleBuff() override { return buffs; }
  Ref<::EnemySpawner> EnemySpawner() override { return enemies; }
  Ref<::CharacterSpawner> CharacterSpawner() override { return party; }
  Ref<::HpEffectSpawner> HpEffectSpawner() override { return numbers; }
  Ref<::MainCameraBehaviour> MainCameraBehaviour() override { return camera; }
  Ref<::EffectSpawner> EffectSpawner() override { return effects; }
  Ref<::EffectSpawner> ProjectileSpawner() override { return projectiles; }
  Ref<::DropSpawner> DropSpawner() override { return drops; }
  // Code under test gets null here, whatever the test has set up.
  Ref<UI_EffectSpawner> UIEffectSpawner() override { return nullptr; }
  void RestartBattle() override {}
  void ReadyBattle() override {}
  void StartBattle() override {}
  void EndBattle() override {}
  void UpdateBattle() override {}
  void NextStage() override {}
  void SetPause(bool) override {}
  StageStateType GetNowState() override { return StageStateType::StageBattle; }

 protected:
  void OnCreate() override {
    background = &SceneObject::Create("background").Add<BackgroundBehaviour>();
    enemies = Make<::EnemySpawner>("EnemyPool");
    // One spawner serves both, so whatever is counted in one is seen in the other.
    effects = projectiles = Make<::EffectSpawner>("EffectPool");
    numbers = Make<::HpEffectSpawner>("HpEffectPool");
    drops = Make<::DropSpawner>("DropPool");
  }

 private:
  template <class Spawner>
  static Ref<Spawner> Make(const char* pool) {
    // The name serves twice, for the scene object and for the PoolSO asset. The pool is assigned
    // before Init(), so that it is there when Init() runs.
    Spawner& spawner = SceneObject::Create(pool).Add<Spawner>();
    spawner.pool = DataAsset::Load<PoolSO>(pool);
    spawner.Init();
    return &spawner;
  }
};

// Somebody who fights for the player, made of nothing but what foes see of him.
class Fighter : public Component, public IDamageable, public IAttackable {
 public:
  std::vector<std::shared_ptr<ActionInfo>> taken;

  // Builds a hit that comes from this fighter but does not deliver it: the test passes it to
  // whomever it should strike. Damage and delay are the caller's, and the accuracy is fixed at
  // 1e9.
  std::shared_ptr<ActionInfo> Hit(double damage, float delay = 0) {
    auto hit = std::make_shared<ActionInfo>(this, 0, 1, "HitSlash");
    hit->Damage = damage;
    hit->Accuracy = 1e9;
    hit->DelayDuration = delay;
    return hit;
  }

  const std::string& GUID() const override { return name; }
  void SetGUID(std::string) override {}
  // The word class picks out the type, which the method's own name hides. The reference is not
  // const, so callers can change the health through it.
  class HealthInfo& HealthInfo() const override {
    return *health;
  }
  SceneObject& transform() const override { return Owner(); }
  bool CanKnockBack() const override { return true; }
  float XPos() const override { return Owner().Position().x; }
  // Health stays at 100 whatever arrives; a test reads taken to learn which hits came and in what
  // order.
  void UnderAttack(const std::shared_ptr<ActionInfo>& hit) override { taken.push_back(hit); }
  void TakeDamage(const std::shared_ptr<ActionInfo>&) override {}
  void Die(float) override {}
  const std::string& AttackerId() const override { return name; }
  ::CharacterType CharacterType() const override { return ::CharacterType::Mc; }
  bool IsBoss() const override { return false; }
  void Attack() override {}

 protected:
  // The target is static, so a Fighter made later takes the place of an earlier one.
  void OnCreate() override { McBehaviour::mcForTarget = this; }

 private:
  // Serves as both GUID and attacker id. Both are returned by reference, so it has to live as long
  // as the fighter, and SetGUID() leaves it alone.
  std::string name = "Mc";
  std::unique_ptr<class HealthInfo> health = std::make_unique<class HealthInfo>(100);
};
