#pragma once

#include "battle/hits/HealthInfo.h"
#include "battle/stages/StageSO.h"
#include "characters/hero/McMode.h"
#include "engine/content/Assets.h"
#include "game/stats/StatusConnector.h"
#include "tests/battle/FieldOfBattle.h"

// The hero on a field, and foes who stand where they are put.
class HeroInBattle : public FieldOfBattle {
 protected:
  HeroInBattle() {
    Assets::Define("data", "Staged", "<StageSO myCharactersDistanceInStart='3'/>");
    party.mcPrefab = Template("Hero");
    party.SetGameOver([this] {
      ++defeats;
      battle.isGameOn = false;
    });
    battle.party = &party;
    battle.isGameOn = false;
  }

  void Begin() {
    party.Set([this] { return battle.isGameOn; }, {}, {}, DataAsset::Load<StageSO>("Staged"));
    game.Run(1.1);
    battle.isGameOn = true;
  }
  McBehaviour& hero() { return *party.mainCharacter; }
  Ref<EnemyBehaviour> Put(float x, double health = 1e9) {
    EnemyInfo info;
    info.enemyName = "Enemy31";
    info.hp = health;
    info.attackSpeed = 1;
    return battle.enemies->SpawnEnemy("Normal", {x, 0}, EnemySpawner::GetSpineSO("Wolf_Neutral"),
                                      info);
  }
  static void Give(std::string_view stat, double value) {
    StatusConnector::Instance()->statusMap.Get(stat)->SetStatusItem("test", value);
  }
  static std::shared_ptr<ActionInfo> HitBy(const Ref<EnemyBehaviour>& foe, double damage) {
    const auto hit = std::make_shared<ActionInfo>(foe, 0, 1, "");
    hit->Damage = damage;
    return hit;
  }

  CharacterSpawner& party = SceneObject::Create("party").Add<CharacterSpawner>();
  int defeats = 0;
};
