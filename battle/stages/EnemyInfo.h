#pragma once

#include <string>
#include <string_view>

#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"
#include "tables/stages/EnemyType.h"

class DB_StageDifficulty;
class DB_StageEnemy;

// Bosses make their stage a boss stage, flinch at nothing and shake the ground.
constexpr bool IsBossType(EnemyType type) {
  return type == EnemyType::Boss || type == EnemyType::WorldBoss;
}

// One foe of a stage, as strong as the stage makes it.
class EnemyInfo {
 public:
  // Its row in DB_StageEnemy.
  std::string enemyName;
  EnemyType enemyType = EnemyType::Normal;
  // Its turn in the stage.
  int order = 0;

  double hp = 0;
  double atk = 0;
  double accurary = 0;
  double criticalRate = 0;
  double criticalDamage = 0;
  double evasion = 0;
  double defence = 0;
  double criticalDamageResistance = 0;
  double criticalRateResistance = 0;
  double fireElementResistance = 0;
  double waterElementResistance = 0;
  double windElementResistance = 0;
  double electricElementResistance = 0;

  // World units per second.
  float moveSpeed = 0;
  // Seconds from one attack to the next.
  float attackSpeed = 0;
  float firstAttackDelay = 0;
  float attackRange = 0;
  AttributeType attributeType = AttributeType::None;

  RowPtr<DB_StageEnemy> Data() const;
  bool IsBoss() const { return IsBossType(enemyType); }

  void Set(std::string_view enemyName, int order, const DB_StageDifficulty& difficulty);
  // What it has against hits of that element, besides its defence.
  double ResistanceTo(AttributeType element) const;
};
