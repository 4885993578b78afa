#pragma once

#include "tables/common/AttributeType.h"
#include "tables/layer/Table.h"
#include "tables/stages/EnemyType.h"

// The foes. Stages and dungeons name them by their order.
class DB_StageEnemy : public Row<DB_StageEnemy> {
  TABLE(StageEnemy)
  FIELD(EnemyType, enemyType)
  // How near it comes before it strikes, in units of the field.
  FIELD(float, attackRange)
  FIELD(float, firstAttackDelay)
  // Seconds from one strike to the next.
  FIELD(float, attackSpeed)
  FIELD(float, attackDamageMultiplier)
  FIELD(float, hpMultiplier)
  FIELD(float, moveSpeed)
  // Its figure, a CharacterSpineSO.
  FIELD(std::string, spineSO)
  FIELD(int, order)
  FIELD(float, defenceMultiplier)
  FIELD(float, criticalRate)
  FIELD(float, criticalDamage)
  FIELD(float, criticalDamageResistance)
  FIELD(float, criticalRateResistance)
  FIELD(float, accuracyMultiplier)
  FIELD(float, evasionMultiplier)
  FIELD(float, fireERMultiplier)
  FIELD(float, waterERMultiplier)
  FIELD(float, windERMultiplier)
  FIELD(float, electricERMultiplier)
  FIELD(AttributeType, attributeType)
  // What its fall adds to the gauge of battle buffs.
  FIELD(float, CombatEffectCost)

  static void CheckRows(TableCheck& check);
};
