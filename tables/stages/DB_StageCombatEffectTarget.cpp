#include "tables/stages/DB_StageCombatEffectTarget.h"

#include <map>
#include <set>

#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageCombatEffect.h"
#include "tables/stages/DB_StageCombatEffectRankUp.h"

namespace {

// Four buffs that are held, one that may rise, and two new ones beside it.
constexpr int fewestTargets = 6;

// From rank 1 on, by all rises that can be drawn.
std::set<int> ReachableRanks() {
  std::set<int> ranks = {1};
  for (const int rank : ranks)  // goes on with those that are added
    if (const auto row = DB_StageCombatEffectRankUp::FindEntity(
            [=](const auto& rise) { return rise.rank() == rank; })) {
      if (row->rankupWeight1()) ranks.insert(rank + 1);
      if (row->rankupWeight2()) ranks.insert(rank + 2);
      if (row->rankupWeight3()) ranks.insert(rank + 3);
    }
  return ranks;
}

std::string KeyOf(const std::string& group, const std::string& target) {
  return group + "/" + target;
}

}  // namespace

void DB_StageCombatEffectTarget::CheckRows(TableCheck& check) {
  std::map<std::string, std::set<int>> ranksOf;
  DB_StageCombatEffect::ForEachEntity([&](const auto& effect) {
    ranksOf[KeyOf(effect.combatEffectGroup(), effect.effectTarget())].insert(effect.rank());
  });
  const std::set<int> reachable = ReachableRanks();
  std::set<std::string> known;
  std::map<std::string, int> counts;
  ForEachEntity([&](const DB_StageCombatEffectTarget& row) {
    const std::string key = KeyOf(row.combatEffectGroup(), row.effectTarget());
    if (!known.insert(key).second) check.Fault(row, "effectTarget", "stands there twice");
    for (const int rank : reachable)
      if (!ranksOf[key].contains(rank))
        check.Fault(row, "effectTarget",
                    "StageCombatEffect has no rank " + std::to_string(rank) + " of it");
    if (row.weight() < 0) check.Fault(row, "weight", "is less than nothing");
    counts[row.combatEffectGroup()] += row.weight() > 0;
  });
  for (const auto& [group, count] : counts)
    if (count < fewestTargets)
      check.faults.push_back("StageCombatEffectTarget.csv: group " + group + " offers " +
                             std::to_string(count) + " buffs, not " +
                             std::to_string(fewestTargets));
}
