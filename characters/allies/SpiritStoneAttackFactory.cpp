/*
 * Tracks when each equipped spirit stone may be thrown again. No ready time is stored per stone:
 * each keeps when it was last used, and IsCoolTime adds its wait to that in game time. GetAttack
 * picks a stone, and Use starts both its own wait and the common one in globalSkillCoolEndTime.
 * GetAttack does not look at the common wait, so that holds only where a caller checks it.
 */
#include "characters/allies/SpiritStoneAttackFactory.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/items/InventoryModel.h"
#include "game/stats/StatusConnector.h"
#include "progression/stones/SpiritStoneDataSO.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tables/skills/DB_SpiritStoneCommon.h"

namespace {

AttackInfo AttackOf(const DB_SpiritStone& stone) {
  return {stone.coolTime(), stone.affectingRange(), stone.coolTime(), false};
}

}  // namespace

// Members are built in the order the struct declares them, so dataAsset has to stay first: Data()
// finds the row by its name.
SpiritStoneAttackInfo::SpiritStoneAttackInfo(Ref<SpiritStoneDataSO> stone)
    : dataAsset(std::move(stone)),
      attackInfo(AttackOf(*Data())),
      lastUseTime(attackInfo.lastUseTime) {}

const std::string& SpiritStoneAttackInfo::Identifier() const { return dataAsset->Name(); }

RowPtr<DB_SpiritStone> SpiritStoneAttackInfo::Data() const {
  return DB_SpiritStone::GetEntity(Identifier());
}

double SpiritStoneAttackInfo::GetAttackPower() const {
  // A level below 1 counts as 1.
  const int64_t level = std::max<int64_t>(1, InventoryModel::GetMyItemLevel(Identifier()));
  return Data()->CoefficientAt(level) * StatusConnector::GetValue(FinalStatusType::AttackDamage) *
         StatusConnector::GetValue(FinalStatusType::SpiritStoneAttackDamage);
}

// With a wait of 10, a stone used at 100 still cools at 109.9 and is ready at exactly 110.
bool SpiritStoneAttackInfo::IsCoolTime() const {
  return Time::Game() < lastUseTime + attackInfo.attackSpeed;
}

void SpiritStoneAttackInfo::UseSkill() { lastUseTime = Time::Game(); }

SpiritStoneAttackFactory::SpiritStoneAttackFactory(
    const std::vector<Ref<SpiritStoneDataSO>>& dataAssets) {
  for (const auto& stone : dataAssets)
    attackInfos.push_back(std::make_shared<SpiritStoneAttackInfo>(stone));
}

void SpiritStoneAttackFactory::SetUseTime(const SpiritStoneAttackFactory& old) {
  globalSkillCoolEndTime = old.globalSkillCoolEndTime;
  for (const auto& stone : attackInfos) {
    // Matched by asset, not by slot, so a stone that only changes its place keeps its time.
    const auto known = std::ranges::find(old.attackInfos, stone->dataAsset,
                                         [](const auto& one) { return one->dataAsset; });
    if (known == old.attackInfos.end())
      stone->UseSkill();
    else
      stone->lastUseTime = (*known)->lastUseTime;
  }
}

std::shared_ptr<SpiritStoneAttackInfo> SpiritStoneAttackFactory::GetAttack() const {
  if (attackInfos.empty()) return Log::Error("an attack was asked of no spirit stones"), nullptr;
  const auto ready =
      std::ranges::find_if(attackInfos, [](const auto& stone) { return !stone->IsCoolTime(); });
  return ready == attackInfos.end() ? nullptr : *ready;
}

void SpiritStoneAttackFactory::Use(SpiritStoneAttackInfo& stone) {
  stone.UseSkill();
  globalSkillCoolEndTime =
      Time::Game() + DB_SpiritStoneCommon::Need<"GlobalCoolTimeSpiritStone">().value();
}

// The common wait is left as it is.
void SpiritStoneAttackFactory::ResetUseTime() {
  for (const auto& stone : attackInfos) stone->lastUseTime = stone->attackInfo.lastUseTime;
}
