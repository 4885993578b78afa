#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Task.h"

class BurnInfo;
class EffectBase;
class EnemyBehaviour;
class GravityInfo;
class KnockBackInfo;
class SlowInfo;
class StatusEffectInfo;
class StunInfo;

// What hits leave on a foe besides the hurt. It sits beside the foe.
class StatusEffects : public Component {
 public:
  // Those in force, and some that have run out.
  std::vector<std::shared_ptr<StatusEffectInfo>> statusEffectInfos;

  // One that a hit brings, so many seconds later.
  void Add(std::shared_ptr<StatusEffectInfo> effect, float delay);
  void KnockBack(const KnockBackInfo& knock);
  // Flies back, and nobody can reach it.
  bool IsThrown() const;
  // A blow or a whirl moves it just now, or a shock holds it.
  bool IsHelpless() const;

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Task<> AddLater(std::shared_ptr<StatusEffectInfo> effect, float delay);
  void Begin(const std::shared_ptr<StatusEffectInfo>& effect);
  // Of the effects of one attacker, of whatever kind, only the first counts while it lasts.
  bool AddStatusEffectInfo(const std::shared_ptr<StatusEffectInfo>& info);

  void StunOn(const StunInfo& stun);
  Task<> SlowOn(std::shared_ptr<SlowInfo> slow);
  void GravityOn(const GravityInfo& gravity);
  Task<> BurnOn(std::shared_ptr<BurnInfo> burn);
  // Lets the foe be as slow as all slows together make it.
  void SetPace();
  void ShowFlight(bool isFlying);
  // Shows an effect on the foe for so long.
  Task<> Show(const char* effectName, float seconds);

  Ref<EnemyBehaviour> foe;
  std::vector<std::shared_ptr<SlowInfo>> slows;
  std::vector<Ref<EffectBase>> shown;
  double immortalityTime = 0;
  double helplessUntil = 0;
};
