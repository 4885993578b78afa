#pragma once

#include "tables/layer/RowPtr.h"

class DB_StageCombatEffect;

// A slot for a battle buff. What it holds raises one of the hero's stats until something else, or
// nothing, takes its place.
class HeldBuff {
 public:
  void Set(RowPtr<DB_StageCombatEffect> value);

  const RowPtr<DB_StageCombatEffect>& Row() const { return row; }
  explicit operator bool() const { return static_cast<bool>(row); }
  const DB_StageCombatEffect* operator->() const { return row.Get(); }

 private:
  RowPtr<DB_StageCombatEffect> row;
};
