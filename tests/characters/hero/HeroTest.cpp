#include "battle/hits/KnockBackInfo.h"
#include "battle/units/AttackInfo.h"
#include "characters/animation/SpineController.h"
#include "engine/core/Time.h"
#include "engine/motion/Skeleton.h"
#include "tables/common/DB_DataCommon.h"
#include "tests/characters/hero/HeroInBattle.h"

using Hero = HeroInBattle;

TEST_F(Hero, StrikesWhenHisBladeDoesAndAsOftenAsHisSpeedSays) {
  Begin();
  const float interval = DB_DataCommon::GetEntity("MainCharacterAttackSpeedBase")->value();
  const Ref<EnemyBehaviour> foe = Put(1.5f), other = Put(2);
  std::vector<double> hits, blades;
  foe->HealthInfo().onNowHealthPowerChanged += [&](auto&&...) { hits.push_back(Time::Game()); };
  auto& figure = *hero().SpineController()->GetSkeleton();
  figure.onEvent += [&](const SkeletonEvent& event) {
    if (event.name == "hit") blades.push_back(Time::Game());
  };
  for (const double speed : {1., 2.}) {
    Give("AttackSpeedMultiplier", speed - 1);
    ASSERT_EQ(StatusConnector::GetValue(FinalStatusType::AttackSpeed), speed);
    game.Run(1);
    hits.clear();
    blades.clear();
    game.Run(interval * 9 / speed);
    ASSERT_NEAR(hits.size(), 9, 1);
    ASSERT_NEAR(hits.size(), blades.size(), 1);
    for (size_t i = 0; i < std::min(hits.size(), blades.size()); ++i)
      EXPECT_NEAR(hits[i], blades[i], 0.035) << i << " at " << speed;
    EXPECT_NEAR(hits[6] - hits[3], 3 * interval / speed, 0.1) << "a combo";
  }
  EXPECT_LT(other->HealthInfo().NowHealthPowerRate(), 1) << "he strikes all before him";
}
