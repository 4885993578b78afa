#pragma once

#include <string_view>
#include <vector>

#include "tables/layer/RowPtr.h"

class DB_StageCombatEffect;
class DB_StageCombatEffectRankUp;
class DB_StageCombatEffectTarget;

// The buffs among which the player picks in a battle on the road. Those of the stage that is next
// are of its chapter's group.
class BattleBuffModel {
 public:
  static float GetBattleBuffRenewCost();
  static int GetBattleBuffFreeRenewCount();
  static int GetBattleBuffStartCost();
  static int GetBattleBuffNeedCost();
  static int GetBattleBuffMaxLevel();

  static RowPtr<DB_StageCombatEffect> GetBuff(std::string_view name);
  static RowPtr<DB_StageCombatEffect> GetBuff(std::string_view target, int rank);
  static std::vector<RowPtr<DB_StageCombatEffect>> GetBuffList();
  static std::vector<RowPtr<DB_StageCombatEffect>> GetRankZeroBuffList();
  static RowPtr<DB_StageCombatEffectTarget> GetTarget(std::string_view name);
  static RowPtr<DB_StageCombatEffectTarget> GetBuffTarget(std::string_view target);
  static std::vector<RowPtr<DB_StageCombatEffectTarget>> GetBuffTargetList();
  static RowPtr<DB_StageCombatEffectRankUp> GetBuffRank(std::string_view name);
  static RowPtr<DB_StageCombatEffectRankUp> GetBuffRank(int rank);
  // Other offers: free a few times, then for rubies. False when he has too few, which he is told.
  static bool ResetBattleBuffSelect(int resetCount);
};
