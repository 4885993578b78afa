#include <gtest/gtest.h>

#include "characters/animation/CharacterSpineSO.h"
#include "characters/animation/Wardrobe.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Skeleton.h"
#include "game/items/InventoryModel.h"
#include "progression/hero/CostumeModel.h"
#include "tests/game/SavedGame.h"

TEST(Wardrobe, ShowsThePlayersOwnPeople) {
  SavedGame game;
  auto& figure = SceneObject::Create("figure").Add<Skeleton>();
  const auto looksLike = [&](const char* character) {
    const auto wanted = DataAsset::Load<CharacterSpineSO>(character);
    return figure.data == wanted->skeletonDataAsset && figure.skin == wanted->skin;
  };
  Wardrobe::DressAsHero(figure);
  EXPECT_TRUE(looksLike("Devil1_Close"));
  InventoryModel::AddInventoryItem("TierCostume003", 1, "test");
  CostumeModel::SetCostume("TierCostume003");
  Wardrobe::DressAsHero(figure);
  EXPECT_TRUE(looksLike("Devil4_Close"));
  Wardrobe::DressAsAlly(figure, "Colleague3");
  EXPECT_TRUE(looksLike("Otter"));
}
