#pragma once

#include <string>
#include <vector>

#include "battle/effects/HpEffect.h"
#include "battle/effects/NumberLanes.h"
#include "battle/hits/DamegeEffectType.h"
#include "battle/pools/PoolSpawner.h"

class ActionInfo;
class GameSetting;
class IDamageable;
class TmpDamageSO;

// Shows what hits and heals did, unless the player has switched the numbers off.
class HpEffectSpawner : public PoolSpawner {
 public:
  // None where nothing is shown. Hits that land on somebody in quick succession are one number,
  // which grows.
  Ref<HpEffect> SpawnItem(double hp, Vec3 spawnPosition, const ActionInfo& info);
  Ref<HpEffect> SpawnItem(const std::string& hp, Vec3 spawnPosition, const ActionInfo& info);
  // Of a change that no hit brought.
  Ref<HpEffect> SpawnItem(double hp, Vec3 spawnPosition);
  Ref<HpEffect> SpawnMiss(Vec3 spawnPosition);
  // Those that are seen go at once.
  void Clear() { lanes.Clear(); }

  const TmpForDamageAsset& GetDamageAsset(bool isWeak, DamegeEffectType criticalType) const;
  const TmpForDamageAsset& GetMiss() const { return Style("Miss"); }

  void OnGetItem(PoolableItem& item);
  void OnEnemyDestroy(PoolableItem& item);

 protected:
  void OnCreate() override;
  void OnUpdate() override { lanes.KeepInView(); }

 private:
  const TmpForDamageAsset& Style(const char* name) const;
  const TmpForDamageAsset& StyleOf(const ActionInfo& info) const;
  Ref<HpEffect> Show(const std::string& text, Vec3 position, const TmpForDamageAsset& style,
                     float weight, bool isOverBar = false);
  // What was the most of late, and when.
  struct Most {
    double amount = 0;
    double time = 0;
  };
  // From 0 to 1: how much it is beside the others of its kind.
  static float Weigh(double amount, Most& most);

  // What has landed on somebody with one blow, all of one look.
  struct Sum {
    Ref<HpEffect> number;
    Ref<IDamageable> target;
    const TmpForDamageAsset* style;
    bool isWeak;
    double amount;
    double time;
  };

  Ref<TmpDamageSO> damageSo;
  Ref<GameSetting> setting;
  NumberLanes lanes;
  std::vector<Sum> sums;
  Most mostDealt, mostTaken;
};
