/*
 * Checks how the pet throws the hero's spirit stones: which is next, when its hits land, and what
 * passes to a new pet. The stones come from small tables made here, so that times and strengths
 * can be reckoned by hand. Throws turns the noted hits into one line of text that a test can
 * compare whole.
 */
#include "characters/allies/SpiritStoneAttackFactory.h"
#include "engine/core/Log.h"
#include "engine/field/SpriteView.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tables/skills/DB_SpiritStoneCommon.h"
#include "tests/characters/allies/PartyInBattle.h"

using enum CharacterType;

namespace {

class Pet : public PartyInBattle {
 protected:
  // Two stones whose numbers are easy to follow.
  TableRows<DB_SpiritStone> stones{
      "name,inventoryType,grade,attributeType,coolTime,affectingRange,attackDamageBase,damageDelay,"
      "damageRatio\n"
      "SpiritStone1,SpiritStone,1,Fire,3,4,2,\"0.2, 0.4, 0.7\",\"0.5, 0.25, 0.25\"\n"
      "SpiritStone2,SpiritStone,1,Water,10,9,4,0.1,1\n"};
  // At least 1 s between the throws of any two stones.
  TableRows<DB_SpiritStoneCommon> constants{"name,value\nGlobalCoolTimeSpiritStone,1\n"};

  // The element of each throw, and when its hits came after the first of all.
  std::string Throws() const {
    std::string told;
    const auto struck = HitsOf(SpiritStone);
    for (const Hit& hit : struck) {
      // Order 0 opens a new throw, so the element is written once and the times of its hits
      // follow.
      if (hit.info->AttackOrder == 0) told += EnumName(hit.info->Attribute) + " ";
      told += ToText(std::round(10 * static_cast<float>(hit.time - struck[0].time)) / 10) + " ";
    }
    return told;
  }
};

}  // namespace

TEST_F(Pet, ThrowsTheFirstStoneThatIsReady) {
  TakeStone(0, "SpiritStone1");
  TakeStone(2, "SpiritStone2");
  Begin();
  // 8.8 lies between the ranges of the two stones, 4 and 9.
  const auto foe = Watch(8.8f);
  game.Run(0.5);
  EXPECT_EQ(Throws(), "") << "the first stone does not reach him, though the second would";
  foe->Owner().SetPosition({3, 0});
  game.Run(5);
  // Times count from the first hit, 0.2 s after its throw, so the delays 0.2, 0.4 and 0.7 read 0,
  // 0.2 and 0.5. Water is thrown 1 s later and lands after 0.1 s: 1 + 0.1 - 0.2 = 0.9. Fire is
  // ready again after 3 s, Water not before 10.
  EXPECT_EQ(Throws(), "Fire 0 0.2 0.5 Water 0.9 Fire 3 3.2 3.5 ");
  size_t rings = 0;
  for (const auto& ring : pet().Owner().FindAllBelow<SpriteView>())
    rings += ring->Owner().Name() == "first";
  EXPECT_EQ(rings, 2) << "one in the colour of each stone";
}

TEST_F(Pet, ThrowsAStoneInVainWhoseHitsAreNotInItsTable) {
  // Lacks the columns for delay, ratio and base damage.
  const TableRows<DB_SpiritStone> torn{
      "name,inventoryType,grade,attributeType,coolTime,affectingRange\n"
      "SpiritStone1,SpiritStone,1,Fire,3,4\n"};
  TakeStone(0, "SpiritStone1");
  Begin();
  Watch(3);
  const LogCapture log;
  game.Run(2);
  EXPECT_EQ(Throws(), "");
  EXPECT_TRUE(log.Has(LogLevel::Error, "PetBehaviour"));
}

TEST_F(Pet, LeavesItsCoolTimesToTheNextOne) {
  TakeStone(0, "SpiritStone1");
  Begin();
  Watch(3);
  // Changes pets after the first of three hits, while two are still to come.
  ASSERT_TRUE(game.RunUntil([&] { return !HitsOf(SpiritStone).empty(); }));
  const Ref<PetBehaviour> old = party.pet;
  TakeStone(1, "SpiritStone2");
  party.ChangeSpiritStone(1);
  EXPECT_FALSE(old);
  game.Run(2);
  // Counted by AttackCount, as HitsOf leaves out hits whose attacker is gone. A second throw by
  // the new pet would make it more than 3, so the cool time of the first stone was passed on.
  EXPECT_EQ(std::ranges::count_if(hits, [](const Hit& hit) { return hit.info->AttackCount == 3; }),
            3)
      << "what the old one threw still lands";
  EXPECT_EQ(pet().attackFactory->GetAttack(), nullptr) << "a stone put on in battle has to wait";
  pet().ResetResumeAction();
  EXPECT_NE(pet().attackFactory->GetAttack(), nullptr);
}

TEST_F(Pet, HoversHigherWhileTheHeroIsABeast) {
  TakeStone(0, "SpiritStone1");
  Begin();
  // Time to settle, so that the height is that of rest.
  game.Run(5);
  const float height = pet().Owner().Position().y;
  party.SetPetUp(true);
  game.Run(5);
  EXPECT_NEAR(pet().Owner().Position().y, height + 0.3f, 0.01);
  party.SetPetUp(false);
  game.Run(5);
  EXPECT_NEAR(pet().Owner().Position().y, height, 0.01);
}

TEST_F(Pet, StaysWhereItIsPutAndKnowsWhatItsStonesAreWorth) {
  TakeStone(0, "SpiritStone1");
  TakeStone(1, "SpiritStone2");
  Begin();
  game.Run(1);
  pet().SetPosition({2, 3});
  game.Run(0.1);
  EXPECT_EQ(pet().Owner().Position(), Vec3(2, 3));
  // The base damage of the first stone, 2; the second has 4, which is why its attack power is
  // double below.
  EXPECT_EQ(pet().GetSkillCoefficient(), 2);
  const auto& worth = pet().attackFactory->attackInfos;
  Give("SpiritStoneAttackDamage", 3);
  EXPECT_GT(worth[0]->GetAttackPower(), 0);
  EXPECT_DOUBLE_EQ(worth[1]->GetAttackPower(), 2 * worth[0]->GetAttackPower());
  const Ref<PetBehaviour> gone = party.pet;
  pet().Release();
  // The pet is gone for certain only after a frame has passed.
  game.Frame();
  EXPECT_FALSE(gone);
}
