#include <gtest/gtest.h>

#include "shelf/pictures/SpriteResourceSet.h"

TEST(SpriteSets, GiveWhatAnyOfTheirAtlasesHolds) {
  AtlasReferenceSO creatures, frames;
  creatures.atlas = {"wolf"};
  frames.atlas = {"frame_grade*"};
  SpriteResourceSet set;
  set.defaultSprite = Sprites::Get("panel");
  set.atlases = {&creatures, nullptr, &frames};
  ASSERT_TRUE(Sprites::Has("wolf"));
  EXPECT_EQ(set.GetSprite("wolf"), Sprites::Get("wolf"));
  EXPECT_EQ(set.GetSprite("frame_grade2"), Sprites::Get("frame_grade2"));
  EXPECT_FALSE(set.GetSprite("panel"));
}

TEST(Atlases, GiveOnlyTheirOwnSprites) {
  AtlasReferenceSO atlas;
  atlas.atlas = {"wolf", "frame_grade*", "no_such_sprite"};
  ASSERT_TRUE(Sprites::Has("wolf"));
  EXPECT_EQ(atlas.GetSprite("wolf"), Sprites::Get("wolf"));
  EXPECT_TRUE(atlas.GetSprite("frame_grade2"));
  EXPECT_FALSE(atlas.GetSprite("panel"));
  EXPECT_FALSE(atlas.GetSprite("no_such_sprite"));
}
