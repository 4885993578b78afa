#include "battle/stages/EnemyInfo.h"

#include "tables/stages/DB_StageDifficulty.h"
#include "tables/stages/DB_StageEnemy.h"

RowPtr<DB_StageEnemy> EnemyInfo::Data() const { return DB_StageEnemy::GetEntity(enemyName); }

void EnemyInfo::Set(std::string_view name, int number, const DB_StageDifficulty& difficulty) {
  enemyName = name;
  order = number;
  const DB_StageEnemy& row = *Data();
  enemyType = row.enemyType();

  const bool isBoss = enemyType == EnemyType::Boss;
  hp = row.hpMultiplier() * (isBoss ? difficulty.baseHpBoss() : difficulty.baseHpNormal());
  atk = row.attackDamageMultiplier() *
        (isBoss ? difficulty.baseAttackDamageBoss() : difficulty.baseAttackDamageNormal());
  accurary = difficulty.baseAccuracy() * row.accuracyMultiplier();
  criticalRate = row.criticalRate();
  criticalDamage = row.criticalDamage();
  evasion = difficulty.baseEvasion() * row.evasionMultiplier();
  defence = difficulty.baseDefence() * row.defenceMultiplier();
  criticalDamageResistance = row.criticalDamageResistance();
  criticalRateResistance = row.criticalRateResistance();
  fireElementResistance = difficulty.baseFireElementResistance() * row.fireERMultiplier();
  waterElementResistance = difficulty.baseWaterElementResistance() * row.waterERMultiplier();
  windElementResistance = difficulty.baseWindElementResistance() * row.windERMultiplier();
  electricElementResistance =
      difficulty.baseElectricElementResistance() * row.electricERMultiplier();

  moveSpeed = row.moveSpeed();
  attackSpeed = row.attackSpeed();
  firstAttackDelay = row.firstAttackDelay();
  attackRange = row.attackRange();
  attributeType = row.attributeType();
}

double EnemyInfo::ResistanceTo(AttributeType element) const {
  switch (element) {
    case AttributeType::Fire:
      return fireElementResistance;
    case AttributeType::Water:
      return waterElementResistance;
    case AttributeType::Wind:
      return windElementResistance;
    case AttributeType::Electric:
      return electricElementResistance;
    default:
      return 0;
  }
}
