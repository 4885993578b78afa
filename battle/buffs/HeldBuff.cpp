#include "battle/buffs/HeldBuff.h"

#include "characters/hero/McBehaviour.h"
#include "game/stats/StatusConnector.h"
#include "tables/stages/DB_StageCombatEffect.h"

namespace {

// None for what raises no stat.
Ref<Tandrel::StatusInfo> StatOf(const RowPtr<DB_StageCombatEffect>& row) {
  if (!row || row->type() != CombatEffectType::Buff) return nullptr;
  return StatusConnector::Instance()->statusMap.Get(row->effectTarget());
}

}  // namespace

void HeldBuff::Set(RowPtr<DB_StageCombatEffect> value) {
  if (row != value)
    StatusConnector::Instance()->Lend([&] {
      if (const auto stat = StatOf(row)) stat->RemoveStatusItem(row->name());
      row = value;
      if (const auto stat = StatOf(row)) stat->SetStatusItem(row->name(), row->value());
    });
  if (const auto& hero = McBehaviour::mc) hero->RefreshFullHealth();
}
