#pragma once

#include "characters/hero/McSkillModel.h"
#include "characters/hero/SkillDataSO.h"
#include "engine/core/Time.h"
#include "engine/system/Preferences.h"
#include "game/items/InventoryModel.h"
#include "tests/characters/hero/HeroInBattle.h"

// The hero uses one of his skills on foes who take it all; what it does to them is written down.
class SkillShow : public HeroInBattle {
 protected:
  struct Blow {
    // From the moment in which he used it, and in the order in which they landed.
    double time;
    Ref<EnemyBehaviour> foe;
    int order;
    bool isThrowing;
  };

  SkillShow() { Preferences::SetInt("IsAutoSkill", 0); }

  void Learn(const std::string& skill, EquippedType slot = EquippedType::Skill1) {
    InventoryModel::AddInventoryItem(skill, int64_t{1}, "");
    InventoryModel::SetEquipItem(skill, slot);
  }
  void Begin(const std::string& skill) {
    Learn(skill);
    HeroInBattle::Begin();
  }
  Ref<EnemyBehaviour> Foe(float x, double health = 1e12) {
    const auto foe = Put(x, health);
    foe->HealthInfo().onNowHealthPowerChanged += [this, foe](const std::shared_ptr<ActionInfo>& hit,
                                                             auto&&...) {
      if (hit && hit->IsSkill)
        blows.push_back({Time::Game() - start, foe, hit->AttackOrder, !hit->EffectInfos.empty()});
    };
    return foe;
  }
  void Use(const std::string& skill) {
    hero().mcSkill->SetCoolTimeEnd();
    game.Run(0.2);
    blows.clear();
    start = Time::Game();
    hero().UseSkill(skill);
  }
  // Until the beast stands there and the world goes on.
  void UseAndArrive(const std::string& skill) {
    Use(skill);
    game.RunUntil([&] { return Time::Scale() < 1; });
    game.RunUntil([&] { return !hero().isHuman() && Time::Scale() == 1; });
    start = Time::Game();
  }
  std::vector<double> Times(const Ref<EnemyBehaviour>& foe) const {
    std::vector<double> times;
    for (const Blow& blow : blows)
      if (blow.foe == foe) times.push_back(blow.time);
    return times;
  }

  std::vector<Blow> blows;
  double start = 0;
};

#define EXPECT_TIMES(actual, ...)                                                           \
  {                                                                                         \
    const std::vector<double> times = actual, wanted{__VA_ARGS__};                          \
    ASSERT_EQ(times.size(), wanted.size());                                                 \
    for (size_t i = 0; i < wanted.size(); ++i) EXPECT_NEAR(times[i], wanted[i], 0.05) << i; \
  }
