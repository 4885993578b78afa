/*
 * Puts an ally beside the hero and checks whom it strikes, when, and with what. A test takes the
 * ally, begins the battle, places foes with Watch, lets game time pass and reads the noted hits.
 * The order counts: the ally must be taken before Begin, and only foes placed by Watch are noted.
 */
#include "progression/allies/ColleagueSkillInfo.h"
#include "tests/characters/allies/PartyInBattle.h"

using enum CharacterType;
using Ally = PartyInBattle;

TEST_F(Ally, StrikesTheNearestFoeAsOftenAsItsSpeedSays) {
  TakeAlly("Colleague1", false);
  Begin();
  Watch(2.5f);
  const auto near = Watch(1.5f);
  game.Run(9.2);
  const auto struck = HitsOf(Colleague);
  ASSERT_EQ(struck.size(), 6) << "every 1.5 s";
  for (const Hit& hit : struck) EXPECT_EQ(hit.foe, near);
  // From the second hit to the fourth are two intervals, 2 * 1.5 = 3 s.
  EXPECT_NEAR(struck[3].time - struck[1].time, 3, 0.05);
  EXPECT_TRUE(HitsOf(Colleague, true).empty()) << "it has yet to learn its skill";
}

TEST_F(Ally, StrikesAllWhoAreThereWithItsSkill) {
  TakeAlly("Colleague1");
  Begin();
  const auto skill = ally().colleagueSkillInfo();
  ASSERT_EQ(skill->damageRatio.size(), 3);
  // The third foe stands 2 beyond the skill's range and must stay unhurt, so 3 blows on 2 foes
  // make the 6 hits awaited below.
  const std::vector<Ref<EnemyBehaviour>> foes{Watch(1.5f), Watch(2.5f), Watch(skill->range + 2)};
  ASSERT_TRUE(game.RunUntil([&] { return HitsOf(Colleague, true).size() == 6; }, 20));
  const auto struck = HitsOf(Colleague, true);
  for (size_t i = 0; i < struck.size(); ++i) {
    // Each blow lands on both foes before the next one: hits 0 and 1 are blow 0, hits 2 and 3 are
    // blow 1.
    const size_t blow = i / 2;
    EXPECT_EQ(struck[i].foe, foes[i % 2]);
    EXPECT_NEAR(struck[i].time - struck[0].time, skill->damageDelay[blow], 0.04);
    EXPECT_DOUBLE_EQ(struck[i].info->SkillCoefficient, skill->damage * skill->damageRatio[blow]);
  }
  // Stops short of the cool time, so no second use yet; the 4 s further down go past it and bring
  // 6 more.
  game.Run(skill->coolTime - 2);
  EXPECT_EQ(HitsOf(Colleague, true).size(), 6);
  EXPECT_GT(HitsOf(Colleague).back().time, struck.back().time) << "it goes on in between";
  game.Run(4);
  EXPECT_EQ(HitsOf(Colleague, true).size(), 12);
}

TEST_F(Ally, RunsDownEveryFoeOnceAndComesHome) {
  TakeAlly("Colleague2");
  Give("MoveSpeedMultiplier", 1);
  Begin();
  const auto near = Watch(1.5f), far = Watch(3.5f);
  // Past 5 it has run by both foes, the farther of whom stands at 3.5.
  ASSERT_TRUE(game.RunUntil([&] { return ally().XPos() > 5; }, 20));
  game.Run(4);
  const auto struck = HitsOf(Colleague, true);
  ASSERT_EQ(struck.size(), 2);
  EXPECT_NE(struck[0].foe, struck[1].foe);
  for (const Hit& hit : struck) EXPECT_GT(hit.delay, 0) << "shown when they meet";
  EXPECT_NEAR(ally().XPos(), ally().defaultPosition.x, 0.5);
  battle.enemies->RemoveAllEnimies();
  game.Run(10);
  EXPECT_NEAR(ally().XPos(), ally().defaultPosition.x, 0.6) << "it keeps up with a fast hero";
}

TEST_F(Ally, GivesWayToAnotherInTheMidstOfItsSkill) {
  TakeAlly("Colleague1");
  TakeAlly("Colleague3");
  // TakeAlly also equips, so the third colleague is in the slot now; this puts the first back
  // before the battle.
  InventoryModel::SetEquipItem("Colleague1", EquippedType::Colleague);
  Begin();
  Watch(1.5f);
  const auto first = ally().colleagueSkillInfo();
  ASSERT_TRUE(game.RunUntil([&] { return first->lastUseTime > 0; }, 20));
  game.Run(0.1);
  InventoryModel::SetEquipItem("Colleague3", EquippedType::Colleague);
  party.ChangeColleague();
  // Counted after the change, so that hits of the first ally do not pass for those of the second.
  const size_t before = HitsOf(Colleague).size();
  const auto second = ally().colleagueSkillInfo();
  game.Run(second->coolTime - 0.5);
  EXPECT_TRUE(HitsOf(Colleague, true).empty()) << "its own skill is still to come";
  EXPECT_GT(HitsOf(Colleague).size(), before + 5) << "it strikes from the start";
  game.Run(3);
  // There is one foe, so each blow of the skill makes one hit.
  EXPECT_EQ(HitsOf(Colleague, true).size(), second->damageCount);
}

TEST_F(Ally, MayStrikeAtOnceWhenItsRestIsTakenAway) {
  TakeAlly("Colleague1", false);
  Begin();
  Watch(1.5f);
  ASSERT_TRUE(game.RunUntil([&] { return !HitsOf(Colleague).empty(); }, 5));
  // 0.7 s is less than the usual 1.5 s, so a second hit within it can come only from the rest
  // being cut short.
  ally().ResetResumeAction();
  game.Run(0.7);
  EXPECT_EQ(HitsOf(Colleague).size(), 2) << "the next would come after 1.5 s";
  EXPECT_EQ(ally().GetSkillCoefficientTotal(), 0) << "it has no skill";

  // Two behind its place counts as far. Then the place itself moves 5 back, to 3 behind where the
  // ally was put, and it is far no longer.
  ally().SetPosition(ally().defaultPosition - Vec3(2, 0));
  EXPECT_TRUE(ally().IsFar());
  ally().SetDefaultPosition(ally().defaultPosition - Vec3(5, 0));
  EXPECT_FALSE(ally().IsFar());
}
