#pragma once

#include <string>
#include <vector>

#include "battle/stages/StageSO.h"
#include "characters/hero/McSkillModel.h"
#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "engine/system/Preferences.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "tables/skills/DB_Skill.h"
#include "tests/battle/TestBattle.h"
#include "tests/characters/allies/Companions.h"

// Waves come for as long as the hero stands. He uses all that he has, and others fight along.
class EndlessBattle {
 public:
  EndlessBattle() {
    Preferences::SetInt("IsAutoSkill", 1);
    Template("GameManager").Make();
    battle = &SceneObject::Create("battle").Add<TestBattle>();
    battle->party = &SceneObject::Create("party").Add<CharacterSpawner>();
    battle->party->mcPrefab = Template("Hero");
    Companions::Prepare(*battle->party);
    for (int slot = 0; slot < 6; ++slot)
      Companions::TakeStone(slot, "SpiritStone" + std::to_string(3 * slot + 1));
    Tandrel::GameManager::Instance().ChangeBattle(*battle);
    Assets::Define("data", "Endless", "<StageSO myCharactersDistanceInStart='3'/>");
    DB_Skill::ForEachEntity([this](const DB_Skill& row) { skills.push_back(row.name()); });
  }

  // For so many seconds of game time with each of his skills, and with another beside it: one form
  // follows the other, or several creatures come at once. Answers those that he never used.
  std::vector<std::string> FightWithAll(double seconds) {
    std::vector<std::string> unused;
    for (size_t i = 0; i < skills.size(); ++i) {
      Learn(skills[i], EquippedType::Skill1);
      Learn(skills[(i + 1 + i % 3) % skills.size()], EquippedType::Skill2);
      Companions::TakeAlly("Colleague" + std::to_string(i % 8 + 1));
      battle->party->Set([] { return true; }, {}, {}, DataAsset::Load<StageSO>("Endless"));
      Fight(seconds);
      if (McBehaviour::mc->mcSkill->GetMcSkill(skills[i])->skillStartTime == 0)
        unused.push_back(skills[i]);
    }
    return unused;
  }
  // Nobody is left, and all that was begun has come to its end.
  void End() {
    battle->enemies->RemoveAllEnimies();
    battle->party->DestroyCharacters();
    game.Run(10);
  }

  Driver game;
  std::vector<std::string> skills;

 private:
  static void Learn(const std::string& skill, EquippedType slot) {
    InventoryModel::AddInventoryItem(skill, int64_t{1}, "");
    InventoryModel::SetEquipItem(skill, slot);
  }
  void Fight(double seconds) {
    for (const double end = Time::Game() + seconds; Time::Game() < end; game.Frame(1 / 30.0))
      if (battle->enemies->enemyInBattle.empty()) SpawnWave();
  }
  void SpawnWave() {
    EnemyInfo wolf;
    wolf.enemyName = "Enemy31";
    wolf.hp = 90;
    wolf.attackSpeed = 1;
    ++wave;
    for (const float x : {1.5f, 3.f, 6.f}) {
      const auto foe = battle->enemies->SpawnEnemy("Normal", {x, 0},
                                                   EnemySpawner::GetSpineSO("Wolf_Neutral"), wolf);
      foe->isBoss = wave % 10 == 0;
    }
  }

  TestBattle* battle;
  int wave = 0;
};
