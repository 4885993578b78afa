#include <gmock/gmock.h>

#include <algorithm>

#include "engine/core/NameOrder.h"
#include "game/items/ProfileModel.h"
#include "tables/hero/DB_UserProfile.h"
#include "tables/layer/Tables.h"

TEST(Names, CountTheirNumbersAsNumbers) {
  std::vector<std::string> names{"b1",   "a10x", "a10", "a9", "a", "a00000000000000000000011",
                                 "a2c3", "a2c",  ""};
  std::ranges::sort(names, ComesBefore);
  EXPECT_THAT(names, testing::ElementsAre("", "a", "a2c", "a2c3", "a9", "a10", "a10x",
                                          "a00000000000000000000011", "b1"));
  EXPECT_FALSE(ComesBefore("a7", "a7") || ComesBefore("a07", "a7") || ComesBefore("a7", "a07"));
}

// The profile's popup knows its frames by their sprites.
TEST(Profiles, EachFrameHasALookOfItsOwn) {
  std::vector<std::string> looks;
  for (const auto& frame : ProfileModel::GetFrameList()) looks.push_back(frame->spriteIcon());
  EXPECT_THAT(looks, testing::ElementsAre("itembox_1", "itembox_2", "itembox_3", "itembox_4",
                                          "itembox_5", "itembox_6", "itembox_7"));
  const auto icons = ProfileModel::GetIconList();
  ASSERT_GE(icons.size(), 10u);
  EXPECT_EQ(icons[1]->name(), "ProfileIcon2");
  EXPECT_EQ(icons[9]->name(), "ProfileIcon10");
}
