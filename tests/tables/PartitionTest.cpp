#include <gtest/gtest.h>

#include "tables/common/DB_DbPartitionVerticalMetas.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/skills/DB_Skill.h"

TEST(Partitions, NameTheirTables) {
  const TableRows<DB_DbPartitionVertical> partitions("name\nHero\nRest");
  const TableRows<DB_DbPartitionVerticalMetas> tables(
      "name,DbPartitionVertical,metaRef\nHero1,Hero,UserCostume");
  const auto hero = DB_DbPartitionVertical::GetEntity("Hero");
  ASSERT_EQ(hero->DbPartitionVerticalMetas()->size(), 1u);
  EXPECT_EQ(hero->DbPartitionVerticalMetas()->front()->metaRef(), &DB_UserCostume::Meta());
  EXPECT_FALSE(DB_DbPartitionVertical::GetEntity("Rest")->DbPartitionVerticalMetas());

  auto& row = static_cast<DB_DbPartitionVertical&>(DB_DbPartitionVertical::Meta().Need("Hero"));
  DB_DbPartitionVerticalMetas::NewEntity(row, "Hero2")
      .Set<const Table*>("metaRef", &DB_Skill::Meta());
  ASSERT_EQ(hero->DbPartitionVerticalMetas()->size(), 2u);
  EXPECT_EQ(hero->DbPartitionVerticalMetas()->back()->DbPartitionVertical()->name(), "Hero");
  EXPECT_EQ(hero->DbPartitionVerticalMetas()->back()->metaRef(), &DB_Skill::Meta());
}
