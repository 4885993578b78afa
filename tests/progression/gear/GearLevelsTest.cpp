/*
 * Checks how copies of a weapon turn into levels, and at the highest level into weapons of the
 * next rank. Tests set level and copies directly, call EquipmentModel, and compare its result with
 * the record and the stats. The last test levels skills from the game's own table.
 */
#include "tables/equipment/DB_EquipmentCommon.h"
#include "tables/skills/DB_Skill.h"
#include "tests/progression/gear/GearFixture.h"

namespace {

class GearLevelsTest : public GearTest {
 protected:
  // Three copies merge into one weapon of the next rank.
  TableRows<DB_EquipmentCommon> common{"name,value\nMergeCount,3\n"};
};

}  // namespace

TEST_F(GearLevelsTest, CopiesPayForLevelsAsFarAsTheyGo) {
  const struct {
    int level;
    int64_t copies;
    int newLevel;
    int64_t left;
  } cases[] = {
      {1, 10, 4, 1},                      // 2 + 3 + 4
      {6, 11, 8, 1},                      // 5 each from there on
      {9, 500, 10, 495},                  // one level is left to gain
      {3, 3, 3, 3},                       // one copy short
      {10, 99, 10, 99},  {0, 99, 0, 99},  // nobody raises what he does not own
  };
  for (const auto& [level, copies, newLevel, left] : cases) {
    auto& weapon = Own("Weapon1", 0, level);
    // Own adds no copies here; the count is set outright because every case reuses the same
    // record, which still holds what the case before left.
    weapon.value = copies;
    EXPECT_EQ(EquipmentModel::CanLevelUp("Weapon1"), newLevel > level);
    const auto result = EquipmentModel::LevelUp("Weapon1");
    EXPECT_EQ(result.has_value(), newLevel > level);
    EXPECT_EQ(weapon.level, newLevel) << copies << " copies at level " << level;
    EXPECT_EQ(weapon.value, left);
  }
}

TEST_F(GearLevelsTest, ALevelIsFeltAtOnceAndTold) {
  Own("Weapon1", 5);
  const auto result = EquipmentModel::LevelUp("Weapon1");
  ASSERT_TRUE(result);
  EXPECT_EQ(result->strings.at(0).newLevel, 3);
  // Five copies pay 2 + 3 for two levels, and each level adds 2 to the owned stat.
  EXPECT_EQ(result->newValue - result->originalValue, 4);
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentOwn"), 3 + 4);
}

TEST_F(GearLevelsTest, WholeGroupsOfCopiesMergeIntoTheNextRankOnceTheLevelIsTheHighest) {
  auto& weapon = Own("Weapon1", 7, 9);
  EXPECT_FALSE(EquipmentModel::Merge("Weapon1"));
  weapon.level = 10;
  EXPECT_FALSE(EquipmentModel::Merge("Weapon1", 0));
  const auto result = EquipmentModel::Merge("Weapon1");
  ASSERT_TRUE(result);
  // Seven copies make two groups of three, and the odd one stays with Weapon1.
  EXPECT_EQ(result->newItems, (OrderedMap<int64_t>{{"Weapon2", 2}}));
  EXPECT_EQ(weapon.value, 1);
  EXPECT_EQ(weapon.level, 10);
  EXPECT_EQ(EquipmentModel::GetEquipLevel("Weapon2"), 1);
  EXPECT_FALSE(EquipmentModel::Merge("Weapon1")) << "two copies short";

  weapon.value = 3;
  // Weapon2 has rank 2, so a limit of 1 shuts it out. Three copies would be enough otherwise, and
  // they must not be lost.
  RequirementSystemSO::Instance()->levelMaxMap[InventoryType::Weapon] = 1;
  EXPECT_FALSE(EquipmentModel::Merge("Weapon1")) << "the next rank is not released";
  EXPECT_EQ(weapon.value, 3);
}

TEST_F(GearLevelsTest, LevellingAllGoesOnWithWhatComesOutOfIt) {
  // Five copies lift Weapon1 from 9 to 10; the other 18 can then merge, because it is at its
  // highest level.
  Own("Weapon1", 5 + 18, 9);
  EXPECT_TRUE(EquipmentModel::CheckLevelUpAll(InventoryType::Weapon));
  const auto [merged, levelled] = EquipmentModel::LevelUpAll(InventoryType::Weapon);
  // 18 copies are 6 of the next rank, of which 2 + 3 pay for two levels.
  ASSERT_EQ(levelled.strings.size(), 2u);
  EXPECT_EQ(levelled.strings[1].identifier, "Weapon2");
  EXPECT_EQ(levelled.strings[1].newLevel, 3);
  EXPECT_EQ(merged.originals, std::vector<std::string>{"Weapon1"});
  EXPECT_EQ(merged.newItems, (OrderedMap<int64_t>{{"Weapon2", 6}}));
  EXPECT_EQ(levelled.newValue, Stat("AttackDamageIncreaseEquipmentOwn"));
  // Weapon1 has no copies left, and Weapon2 has one where its next level costs four.
  EXPECT_FALSE(EquipmentModel::CheckLevelUpAll(InventoryType::Weapon));
}

TEST_F(GearLevelsTest, SkillsThatSummonAndThoseThatTransformAreLevelledApart) {
  const auto levelled = [](int skillType) {
    std::string names;
    for (const auto& line :
         EquipmentModel::LevelUpAll(InventoryType::Skill, skillType).second.strings)
      names += line.identifier + " ";
    return names;
  };
  const auto first = [](SkillType type) {
    return DB_Skill::FindEntity([&](const auto& row) { return row.type() == type; })->name();
  };
  const std::string summon = first(SkillType::Summon), beast = first(SkillType::Transition);
  Own(summon, 2);
  Own(beast, 2);
  // The second argument of LevelUpAll selects the kind: 0 levels the summoning skill, 1 the
  // transforming one. Both have copies from the start, so a call that ignored the kind would name
  // both.
  EXPECT_EQ(levelled(0), summon + " ");
  EXPECT_EQ(levelled(1), beast + " ");
}
