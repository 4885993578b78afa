#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "game/cheats/CheatSO.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "tests/game/SavedGame.h"

TEST(CheatSO, CountsInDevelopmentBuildsAlone) {
  SavedGame game;
  auto& root = Tandrel::GameManager::Instance();
  CheatSO& cheat = *root.cheat;
  cheat._onePunch = cheat._forceEnemy = true;
  cheat._forceEnemyMaxCount = 3;
  const auto getAll = [&] {
    Input::Push({.kind = InputKind::KeyDown, .key = Key::F1});
    game.Run(0.1);
    Input::Push({.kind = InputKind::KeyUp, .key = Key::F1});
    game.Run(0.1);
  };
  getAll();
  EXPECT_FALSE(cheat.onePunch());
  EXPECT_FALSE(cheat.forceEnemy());
  EXPECT_EQ(cheat.forceEnemyMaxCount(), 0);
  EXPECT_FALSE(InventoryModel::isOwn("Weapon3"));

  root.gameConfig->isDevBuild = true;
  EXPECT_TRUE(cheat.onePunch());
  EXPECT_EQ(cheat.forceEnemyMaxCount(), 3);
  EXPECT_EQ(cheat.SetGetAll(InventoryType::Currency), 0);
  EXPECT_GT(cheat.SetGetAll(InventoryType::Weapon), 1);
  EXPECT_EQ(cheat.SetGetAll(InventoryType::Weapon), 0) << "he has them all by now";
  getAll();
  EXPECT_TRUE(InventoryModel::isOwn("Summon_Mole"));
}
