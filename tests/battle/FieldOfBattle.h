#pragma once

#include <gtest/gtest.h>

#include "engine/content/Template.h"
#include "engine/driver/Driver.h"
#include "game/root/GameManager.h"
#include "tests/battle/TestBattle.h"

// A field with a fighter on it, and the game around both.
class FieldOfBattle : public testing::Test {
 protected:
  FieldOfBattle() {
    Template("GameManager").Make();
    Tandrel::GameManager::Instance().ChangeBattle(battle);
  }

  Driver game;
  TestBattle& battle = SceneObject::Create("battle").Add<TestBattle>();
  Fighter& fighter = SceneObject::Create("fighter").Add<Fighter>();
};
