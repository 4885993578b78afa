#pragma once

#include "tables/layer/Table.h"

// How strong the foes of a stage or a dungeon's level are. Each foe multiplies these by factors of
// its own.
class DB_StageDifficulty : public Row<DB_StageDifficulty> {
  TABLE(StageDifficulty)
  // For whoever reads the table.
  FIELD(std::string, stageName)
  FIELD(double, baseHpNormal)
  FIELD(double, baseAttackDamageNormal)
  FIELD(double, baseHpBoss)
  FIELD(double, baseAttackDamageBoss)
  // Armour: a hit of that damage keeps two thirds of itself.
  FIELD(double, baseDefence)
  FIELD(double, baseAccuracy)
  FIELD(double, baseEvasion)
  // Further armour against hits of that element.
  FIELD(double, baseFireElementResistance)
  FIELD(double, baseWaterElementResistance)
  FIELD(double, baseWindElementResistance)
  FIELD(double, baseElectricElementResistance)

  static void CheckRows(TableCheck& check);
};
