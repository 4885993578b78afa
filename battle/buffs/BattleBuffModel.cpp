#include "battle/buffs/BattleBuffModel.h"

#include "battle/stages/StageModel.h"
#include "game/items/CurrencyModel.h"
#include "tables/items/CurrencyType.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "tables/stages/DB_StageCombatEffectRankUp.h"
#include "tables/stages/DB_StageCombatEffectTarget.h"
#include "tables/stages/DB_StageCommon.h"

namespace {

template <NeededName name>
float Common() {
  return DB_StageCommon::Need<name>().value();
}

const std::string& NowGroup() { return StageModel::GetNowStageData()->combatEffectGroup(); }

}  // namespace

float BattleBuffModel::GetBattleBuffRenewCost() { return Common<"CombatEffectRenewCost">(); }
int BattleBuffModel::GetBattleBuffFreeRenewCount() {
  return static_cast<int>(Common<"CombatEffectRenewCountMax">());
}
int BattleBuffModel::GetBattleBuffStartCost() {
  return static_cast<int>(Common<"CombatEffectCostStart">());
}
int BattleBuffModel::GetBattleBuffNeedCost() {
  return static_cast<int>(Common<"CombatEffectCostNeed">());
}
int BattleBuffModel::GetBattleBuffMaxLevel() {
  return static_cast<int>(Common<"CombatEffectRankMax">());
}

RowPtr<DB_StageCombatEffect> BattleBuffModel::GetBuff(std::string_view name) {
  return DB_StageCombatEffect::GetEntity(name);
}

RowPtr<DB_StageCombatEffect> BattleBuffModel::GetBuff(std::string_view target, int rank) {
  const std::string& group = NowGroup();
  return DB_StageCombatEffect::FindEntity([&](const auto& row) {
    return row.rank() == rank && row.effectTarget() == target && row.combatEffectGroup() == group;
  });
}

std::vector<RowPtr<DB_StageCombatEffect>> BattleBuffModel::GetBuffList() {
  return DB_StageCombatEffect::FindEntities();
}

std::vector<RowPtr<DB_StageCombatEffect>> BattleBuffModel::GetRankZeroBuffList() {
  return DB_StageCombatEffect::FindEntities([](const auto& row) { return row.rank() == 0; });
}

RowPtr<DB_StageCombatEffectTarget> BattleBuffModel::GetTarget(std::string_view name) {
  return DB_StageCombatEffectTarget::GetEntity(name);
}

RowPtr<DB_StageCombatEffectTarget> BattleBuffModel::GetBuffTarget(std::string_view target) {
  const std::string& group = NowGroup();
  return DB_StageCombatEffectTarget::FindEntity([&](const auto& row) {
    return row.effectTarget() == target && row.combatEffectGroup() == group;
  });
}

std::vector<RowPtr<DB_StageCombatEffectTarget>> BattleBuffModel::GetBuffTargetList() {
  const std::string& group = NowGroup();
  return DB_StageCombatEffectTarget::FindEntities(
      [&](const auto& row) { return row.combatEffectGroup() == group; });
}

RowPtr<DB_StageCombatEffectRankUp> BattleBuffModel::GetBuffRank(std::string_view name) {
  return DB_StageCombatEffectRankUp::GetEntity(name);
}

RowPtr<DB_StageCombatEffectRankUp> BattleBuffModel::GetBuffRank(int rank) {
  return DB_StageCombatEffectRankUp::FindEntity(
      [=](const auto& row) { return row.rank() == rank; });
}

bool BattleBuffModel::ResetBattleBuffSelect(int resetCount) {
  if (resetCount < GetBattleBuffFreeRenewCount()) return true;
  const auto cost = static_cast<int64_t>(GetBattleBuffRenewCost());
  return CurrencyModel::Spend(CurrencyType::Ruby, cost, "CombatEffect_Renew", true);
}
