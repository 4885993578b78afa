#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/units/AttackInfo.h"
#include "engine/core/Ref.h"
#include "tables/layer/RowPtr.h"

class DB_SpiritStone;
class SpiritStoneDataSO;

// One of the stones that the pet throws, and when it is ready again.
struct SpiritStoneAttackInfo {
  explicit SpiritStoneAttackInfo(Ref<SpiritStoneDataSO> stone);

  Ref<SpiritStoneDataSO> dataAsset;
  AttackInfo attackInfo;
  // Long ago, at first: it is ready.
  double lastUseTime;

  const std::string& Identifier() const;
  RowPtr<DB_SpiritStone> Data() const;
  // What the stone is worth by itself, at the level that the player has raised it to.
  double GetAttackPower() const;
  bool IsCoolTime() const;
  void UseSkill();
};

// The stones in the order of their slots. The first that is ready is next, and after each throw all
// of them wait a little.
class SpiritStoneAttackFactory {
 public:
  explicit SpiritStoneAttackFactory(const std::vector<Ref<SpiritStoneDataSO>>& dataAssets);

  std::vector<std::shared_ptr<SpiritStoneAttackInfo>> attackInfos;
  // No stone is thrown before that.
  double globalSkillCoolEndTime = 0;

  // Goes on where the stones of the pet before were; one that was not among them has to wait, or
  // changing them to and fro would make them ready.
  void SetUseTime(const SpiritStoneAttackFactory& old);
  // None while all have to wait.
  std::shared_ptr<SpiritStoneAttackInfo> GetAttack() const;
  void Use(SpiritStoneAttackInfo& stone);
  // Each is ready by itself.
  void ResetUseTime();
};
