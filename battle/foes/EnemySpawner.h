#pragma once

#include <string_view>
#include <vector>

#include "battle/pools/PoolSpawner.h"
#include "engine/core/Callback.h"
#include "tables/skills/RangePointType.h"

class CharacterSpineSO;
class EnemyBehaviour;
class EnemyInfo;
class IDamageable;

// Brings the foes into the battle and knows where they are: all who fight for the player ask it
// whom to hit. The field is a line on which a larger x is farther ahead.
class EnemySpawner : public PoolSpawner {
 public:
  using Targets = std::vector<Ref<IDamageable>>;

  // All who are on the field, the dying too, in the order of their coming.
  std::vector<Ref<EnemyBehaviour>> enemyInBattle;

  // --- Who comes and goes ---

  // A wave, in a row ahead of the hero.
  void SpawnEnemies(const std::vector<EnemyInfo>& enemyInfos,
                    const Callback<void(EnemyBehaviour&)>& onEnemyDead);
  Ref<EnemyBehaviour> SpawnEnemy(std::string_view itemName, Vec3 position,
                                 const Ref<CharacterSpineSO>& asset, const EnemyInfo& enemyInfo);
  Ref<EnemyBehaviour> SpawnWorldBoss();
  void RemoveAllEnimies();
  // Of those who live.
  int CalculateEnemyCount() const;
  // The figure of that name; there always is one.
  static Ref<CharacterSpineSO> GetSpineSO(std::string_view name);

  // --- Whom to hit ---
  //
  // The flag asks for those who are dead though nobody has seen it yet, in place of those who live:
  // units stand still until a death shows.

  // The nearest and the farthest up to that x; none when nobody is there.
  Ref<IDamageable> GetFirstEnemy(float maxX, bool doContainDelayedDead) const;
  Ref<IDamageable> GetLastEnemy(float maxX, bool doContainDelayedDead) const;
  Ref<IDamageable> GetEnemy(float xPos, RangePointType type, bool doContainDelayedDead) const;
  bool IsExistEnemy(float xPos, bool doContainDelayedDead) const;

  // These add to the list.
  void GetEnemiesInRange(float xPos, bool doContainDelayedDead, Targets& result) const;
  void GetEnemiesInPositionRange(float xPos, float radius, bool doContainDelayedDead,
                                 Targets& result) const;
  // The target itself and those around it, each once.
  void GetEnemiesInSmallRange(const Ref<IDamageable>& mainTarget, float radius,
                              bool doContainDelayedDead, Targets& result) const;
  // Leaves so many of them; 0 leaves all.
  static void GetCountByRangePoint(int count, RangePointType type, Targets& targets);

 protected:
  void OnUpdate() override;

 private:
  void OnEnemyDestroy(PoolableItem& item);
  // Lets each stand where it can be seen behind those before it.
  void SpreadOut();
  // Each with its x.
  template <class Visit>
  void ForEach(bool doContainDelayedDead, Visit visit) const;

  // All who are on the field, the nearest to the hero first.
  std::vector<Ref<EnemyBehaviour>> line;
};
