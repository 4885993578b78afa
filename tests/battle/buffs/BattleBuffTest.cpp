/*
 * Tests how buffs are earned, offered, picked and held in battle. Points fill a gauge, a full
 * gauge opens up to three cards, and the tapped card goes into one of four slots, which changes a
 * stat in StatusConnector. The fixture supplies small tables with round numbers, so that outcomes
 * can be worked out by hand. Gauge, cards and slots take time to move, so the tests run the game
 * between their steps, and the lengths of those runs matter.
 */
#include "battle/buffs/BattleBuffModel.h"
#include "engine/system/Format.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/stats/StatusConnector.h"
#include "tables/items/CurrencyType.h"
#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "tables/stages/DB_StageCombatEffectRankUp.h"
#include "tables/stages/DB_StageCombatEffectTarget.h"
#include "tables/stages/DB_StageCommon.h"
#include "tests/battle/FieldOfBattle.h"
#include "tests/characters/hero/HeroInBattle.h"

namespace {

// Six buffs of three ranks, of which each gives its rank in hundreds, and a player who picks.
class BuffPick : public FieldOfBattle {
 protected:
  BuffPick() {
    // The table members are built before this body runs, so the behaviour is made with the
    // fixture's rows in place. TestBattle leaves buffs empty, hence the assignment.
    battle.buffs = &Template("BattleBuffs").Make<BattleBuffBehaviour>();
    game.Run(0.1);
  }
  BattleBuffBehaviour& pick() { return *battle.buffs; }

  static std::string Effects() {
    // Eighteen rows, six stats by three ranks. AttackDamageIncrease_2, for example, has rank 2 and
    // the value 200.
    std::string rows =
        "name,combatEffectGroup,type,effectTarget,rank,value,titleLocalizationKey,"
        "explainLocalizationKey\n";
    for (const char* stat : stats)
      for (int rank = 1; rank <= 3; ++rank)
        rows += Format(
            "{0}_{1},Chapter1,Buff,{0},{1},{2},stage_buff_MoveSpeedMultiplier,"
            "status_MoveSpeedMultiplier\n",
            stat, rank, 100 * rank);
    return rows;
  }
  static std::string Targets() {
    std::string rows = "name,effectTarget,weight,combatEffectGroup\n";
    // Equal weights, so that no stat is favoured in a draw. The tests of chance below count on
    // that.
    for (const char* stat : stats) rows += Format("{0},{0},10,Chapter1\n", stat);
    return rows;
  }
  static constexpr const char* stats[] = {
      "AttackDamageIncrease", "DefenceIncrease", "HealthPowerIncrease", "Accuracy", "Evasion",
      "HpRegenIncrease"};
  static double Stat(int number) { return StatusConnector::GetValue(stats[number]); }
  static RowPtr<DB_StageCombatEffect> Buff(int number, int rank) {
    return BattleBuffModel::GetBuff(stats[number], rank);
  }
  // Which are offered, with the ranks that he has and would have.
  static std::string Told(const BattleBuffBehaviour::Offers& offers) {
    std::string told;
    // A health buff that would rise from 2 to 3 reads "Hea 2>3 "; one that he does not hold starts
    // from 0. The six stats differ in their first three letters.
    for (const auto& [before, row] : offers)
      told += Format("{0} {1}>{2} ", row->effectTarget().substr(0, 3), before, row->rank());
    return told;
  }
  // What the slots hold.
  std::string Held() {
    // A filled slot takes five characters, as in "Att3 ", and an empty one two, so four empty
    // slots read "- - - - ".
    std::string held;
    for (const HeldBuff& buff : pick().Buffs())
      held += buff ? Format("{0}{1} ", buff->effectTarget().substr(0, 3), buff->rank()) : "- ";
    return held;
  }
  void OpenOffer() {
    // A hundred points are the price of one offer. If the assertion fails, it ends only this
    // helper; the test itself goes on.
    pick().AddGauge(100);
    game.Run(1);
    ASSERT_TRUE(game.IsShown("reroll"));
  }

  // An offer costs 100 points, ranks end at 3, and the cards can be turned once for nothing and
  // then for 50 rubies.
  TableRows<DB_StageCommon> constants{
      "name,value\nCombatEffectCostStart,0\nCombatEffectCostNeed,100\nCombatEffectRankMax,3\n"
      "CombatEffectRenewCountMax,1\nCombatEffectRenewCost,50\n"};
  TableRows<DB_StageCombatEffect> effects{Effects()};
  TableRows<DB_StageCombatEffectTarget> targets{Targets()};
  // Only the first weight is above zero, so here a held buff always rises by exactly one rank.
  TableRows<DB_StageCombatEffectRankUp> rises{
      "name,rank,rankupWeight1,rankupWeight2,rankupWeight3\n1,1,1,0,0\n2,2,1,0,0\n"};
};

}  // namespace

TEST_F(BuffPick, IsOfferedForFallenFoesAndHeldUntilTheStageEnds) {
  // Three times 30 makes 90, which is short of the 100 that an offer costs.
  for (int kill = 0; kill < 3; ++kill) {
    pick().AddGauge(30);
    game.Run(0.4);
  }
  EXPECT_FALSE(game.IsShown("reroll"));
  pick().AddGauge(30);
  game.Run(0.2);
  EXPECT_FALSE(game.IsShown("reroll")) << "its gauge has yet to fill";
  game.Run(0.6);
  // A second one has been earned before the first is taken.
  pick().AddGauge(90);
  // Read before the tap, since the card is gone afterwards.
  const std::string title = game.Label("card2/titles");
  game.Tap("card2");
  EXPECT_FALSE(game.IsShown("reroll"));
  // The buff is held from the moment of the tap; only the slot's label lags behind while it spins.
  EXPECT_NE(Held(), "- - - - ");
  EXPECT_EQ(pick().count, 1);
  game.Run(0.3);
  EXPECT_NE(game.Label("slot1/title"), title) << "the slot still spins";
  game.Run(0.8);
  EXPECT_EQ(game.Label("slot1/title"), title);
  game.Run(0.5);
  game.Tap("card1");
  game.Run(2);
  EXPECT_FALSE(game.IsShown("reroll"));
  // Four times 30 less 100 leaves 20; 90 more make 110, and the second offer leaves 10 of 100.
  EXPECT_NEAR(pick().gaugePer(), 0.1, 1e-5);
  pick().End();
  EXPECT_EQ(Held(), "- - - - ");
}

TEST_F(BuffPick, RaisesTheStatForAsLongAsItIsHeld) {
  const double before = Stat(0);
  pick().SetBuff(0, Buff(0, 1));
  EXPECT_EQ(Stat(0), before + 100);
  // The same slot again: the new buff replaces the old one, giving 300 more than at first and not
  // 400.
  pick().SetBuff(0, Buff(0, 3));
  EXPECT_EQ(Stat(0), before + 300);
  pick().Refresh();
  EXPECT_EQ(Stat(0), before);
  pick().SetBuff(2, Buff(0, 2));
  pick().Owner().Destroy();
  // The buff is given back when the object is destroyed, so a frame has to pass before the stat is
  // read.
  game.Frame();
  EXPECT_EQ(Stat(0), before) << "the player has left in the midst of the stage";
}

TEST_F(BuffPick, OffersMoreOfWhatHeHasAndNewOnesBeside) {
  pick().SetBuff(0, Buff(2, 2));
  pick().SetBuff(1, Buff(0, 1));
  // Held buffs that can still rise come first, in the order of their slots, and a new one at rank
  // 1 fills the third card. Which new one is left to chance, hence the repeats.
  for (int i = 0; i < 20; ++i) {
    const std::string offers = Told(pick().GetSelectItem());
    EXPECT_TRUE(offers.starts_with("Hea 2>3 Att 1>2 ")) << offers;
    EXPECT_TRUE(offers.ends_with(" 0>1 ")) << offers;
    EXPECT_EQ(std::ranges::count(offers, '>'), 3);
  }
  pick().SetBuff(0, Buff(2, 3));
  EXPECT_TRUE(Told(pick().GetSelectItem()).starts_with("Att 1>2 ")) << "no more of the best";

  // Of four, two may rise, each as often as its weight says.
  pick().SetBuff(0, Buff(1, 1));
  pick().SetBuff(2, Buff(2, 1));
  pick().SetBuff(3, Buff(3, 1));
  int rises = 0;
  for (int i = 0; i < 300; ++i) {
    const std::string offers = Told(pick().GetSelectItem());
    ASSERT_EQ(std::ranges::count(offers, '>'), 3) << offers;
    rises += offers.find("Att 1>2") != std::string::npos;
  }
  // Two of four equally weighted buffs are offered, so this one should turn up in half of 300
  // draws. The standard deviation is about 8.7, so a margin of 40 is seldom missed by bad luck.
  EXPECT_NEAR(rises, 150, 40);
}

TEST_F(BuffPick, OffersNothingForSkillsThatHeDoesNotHave) {
  const TableRows<DB_StageCombatEffectTarget> forSkills{
      "name,effectTarget,weight,combatEffectGroup\n"
      "1,SummonDamageMultiplier,10,Chapter1\n2,TransitionDamageMultiplier,10,Chapter1\n"
      "3,SkillAttackDamageMultiplier,10,Chapter1\n4,Evasion,10,Chapter1\n"};
  std::string rows =
      "name,combatEffectGroup,type,effectTarget,rank,value,titleLocalizationKey,"
      "explainLocalizationKey\n";
  for (const char* stat : {"SummonDamageMultiplier", "TransitionDamageMultiplier",
                           "SkillAttackDamageMultiplier", "Evasion"})
    rows += Format(
        "{0},Chapter1,Buff,{0},1,1,status_MoveSpeedMultiplier,status_MoveSpeedMultiplier\n", stat);
  const TableRows<DB_StageCombatEffect> effects{rows};
  const auto countOffers = [&] { return pick().GetSelectItem().size(); };
  // With no skill in the slot, the three targets that concern skills fall away and one card is
  // left.
  InventoryModel::SetEquipItem("", EquippedType::Skill1);
  EXPECT_EQ(Told(pick().GetSelectItem()), "Eva 0>1 ");
  InventoryModel::AddInventoryItem("Summon_Donkey", int64_t{1}, "");
  InventoryModel::SetEquipItem("Summon_Donkey", EquippedType::Skill1);
  EXPECT_EQ(countOffers(), 3u) << "all but the one for beasts";
}

TEST_F(BuffPick, RisesByOneToThreeRanksAsFarAsThereAreSome) {
  const TableRows<DB_StageCombatEffectRankUp> often{
      "name,rank,rankupWeight1,rankupWeight2,rankupWeight3\n1,1,70,30,0\n2,2,0,0,5\n"};
  pick().SetBuff(0, Buff(0, 1));
  int byOne = 0;
  // The first offer is the held buff. Weights of 70 and 30 make it rise by one rank in 350 of 500
  // draws, and by two in the others.
  for (int i = 0; i < 500; ++i) byOne += pick().GetSelectItem()[0].second->rank() == 2;
  EXPECT_NEAR(byOne, 350, 50);
  // From rank 2 the only weight is for three ranks, which would make 5; the rise stops at 3.
  pick().SetBuff(0, Buff(0, 2));
  EXPECT_EQ(pick().GetSelectItem()[0].second->rank(), 3) << "there is no fifth";
  const TableRows<DB_StageCombatEffectTarget> few{
      "name,effectTarget,weight,combatEffectGroup\n1,AttackDamageIncrease,1,Chapter1\n"
      "2,Accuracy,1,Chapter1\n"};
  EXPECT_EQ(Told(pick().GetSelectItem()), "Att 2>3 Acc 0>1 ") << "fewer than three are left";
}

TEST_F(BuffPick, TakesTheSlotThatThePlayerChoosesWhenAllAreTaken) {
  // Only the second slot can still rise, so the first card is its upgrade and the others are stats
  // that he does not hold.
  for (int slot = 0; slot < 4; ++slot) pick().SetBuff(slot, Buff(slot, slot == 1 ? 1 : 3));
  OpenOffer();
  const double before = Stat(3);
  EXPECT_EQ(game.Label("card2/label"), "Swap");
  game.Tap("card2");
  game.Run(1);
  EXPECT_EQ(Held(), "Att3 Def1 Hea3 Acc3 ") << "he has yet to choose";
  EXPECT_TRUE(game.IsShown("slot4/inidcator"));
  game.Tap("slot4");
  EXPECT_EQ(Held().substr(0, 15), "Att3 Def1 Hea3 ");
  EXPECT_NE(Held().substr(15), "Acc3 ");
  // Accuracy was in the fourth slot at rank 3, worth 300. The new buff is for another stat, so all
  // of that goes.
  EXPECT_EQ(Stat(3), before - 300);
}

TEST_F(BuffPick, EndsWhenAllAreAtTheirBest) {
  // One rise is left, from 2 to 3 in the first slot.
  for (int slot = 0; slot < 4; ++slot) pick().SetBuff(slot, Buff(slot, slot ? 3 : 2));
  OpenOffer();
  EXPECT_EQ(game.Label("card1/afterLevels"), "Lv. MAX");
  game.Tap("card1");
  game.Run(2);
  EXPECT_TRUE(game.IsShown("maxLabel"));
  // Enough for ten offers, yet none opens, although there are stats that he does not hold.
  pick().AddGauge(1000);
  game.Run(1);
  EXPECT_FALSE(game.IsShown("reroll"));
}

TEST_F(BuffPick, TurnsTheCardsForNothingOnceAndThenForRubies) {
  OpenOffer();
  EXPECT_EQ(game.Label("reroll"), "Free Reroll");
  game.Tap("reroll");
  game.Tap("card1");
  EXPECT_TRUE(game.IsShown("reroll")) << "nobody can take a card that turns";
  game.Run(1);
  EXPECT_EQ(game.Label("reroll"), "Reroll50");
  game.Tap("reroll");
  game.Run(1);
  EXPECT_EQ(game.Label("reroll"), "Reroll50") << "he has no rubies";
  // The refused turn cost nothing, and 70 pay for one turn at 50, leaving 20.
  CurrencyModel::Add(CurrencyType::Ruby, 70, "test");
  game.Tap("reroll");
  game.Run(1);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), 20);
  game.Tap("card3");
  EXPECT_EQ(pick().count, 1);
}

TEST_F(BuffPick, IsDoneForWhoeverWantsThat) {
  battle.isAutoBuff = true;
  OpenOffer();
  // The cards are still up when OpenOffer() returns and gone a tenth of a second later, which pins
  // down the moment of the automatic pick.
  game.Run(0.1);
  EXPECT_FALSE(game.IsShown("reroll"));
  EXPECT_EQ(pick().count, 1);
  // He changes his mind while an offer waits.
  battle.isAutoBuff = false;
  game.Run(2);
  OpenOffer();
  game.Run(3);
  battle.isAutoBuff = true;
  // Setting the field notifies nobody, so the waiting offer has to be told.
  pick().Auto();
  game.Run(0.5);
  EXPECT_TRUE(game.IsShown("card1/chosen")) << "he sees which is taken";
  game.Run(0.3);
  EXPECT_EQ(pick().count, 2);
}

TEST_F(HeroInBattle, HasTheHealthOfABuffAsSoonAsHePicksIt) {
  Begin();
  HealthInfo& health = hero().HealthInfo();
  const double before = health.maxHealthPower;
  const TableRows<DB_StageCombatEffect> fur{
      "name,type,effectTarget,value\nFur,Buff,HealthPowerIncrease,100\n"};
  HeldBuff slot;
  // Current health follows the maximum up, and down again when the slot is emptied, so a buff
  // leaves him neither hurt nor with more health than before.
  slot.Set(DB_StageCombatEffect::GetEntity("Fur"));
  EXPECT_GT(health.maxHealthPower, before);
  EXPECT_EQ(health.nowHealthPower, health.maxHealthPower);
  slot.Set(nullptr);
  EXPECT_EQ(health.nowHealthPower, before);
  EXPECT_EQ(health.maxHealthPower, before);
}
