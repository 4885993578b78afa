#include "tables/stages/DB_StageCombatEffect.h"

#include "tables/common/DB_DataStatus.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "tables/layer/Tables.h"

void DB_StageCombatEffect::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_StageCombatEffect& row) {
    if (row.type() == CombatEffectType::Buff && !DB_DataStatus::GetEntity(row.effectTarget()))
      check.Fault(row, "effectTarget", "there is no stat " + row.effectTarget());
    if (row.type() == CombatEffectType::Currency &&
        !DB_InventoryCurrency::GetEntity(row.effectTarget()))
      check.Fault(row, "effectTarget", "there is no currency " + row.effectTarget());
  });
}
