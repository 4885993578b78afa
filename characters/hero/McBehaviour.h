#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/hits/HealthPowerRegenerator.h"
#include "battle/hits/IAttackable.h"
#include "battle/hits/IDamageable.h"
#include "battle/units/CharacterStateType.h"
#include "characters/units/UnitBehaviour.h"
#include "characters/units/UnitInterfaces.h"
#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"

class HpBarHehavior;
class KnockBackInfo;
class McMode;
class McSkillModel;
class McTransitionBehaviour;
class SummonBehaviour;
class TransitionSkillBehaviour;
class TreasureEffectInfo;
enum class E_BattleCheat : int;
enum class TreasureEffectApplyType : int;
struct AttackInfo;

// The hero in battle. Foes aim at him, the field scrolls past him, and he fights by himself: each
// frame goes to the mode of the form that he has (McMode). The battle's CharacterSpawner makes one
// for each battle and each new try, and whatever concerns him ends with him.
class McBehaviour : public UnitBehaviour,
                    public IDamageable,
                    public IAttackable,
                    public ILocalMovable,
                    public ISkill,
                    public ISpineSkeleton,
                    public IEffectContainer {
 public:
  // The one in battle now, for everybody on his side, and for those who aim at him.
  static inline Ref<McBehaviour> mc;
  static inline Ref<IDamageable> mcForTarget;

  Ref<HpBarHehavior> hpBar;
  Ref<SceneObject> shadow;
  // The bodies of his forms; the human one is there from the start.
  std::vector<Ref<TransitionSkillBehaviour>> transitionModeSkillBehaviours;
  FIELDS_OF(UnitBehaviour, hpBar, shadow, transitionModeSkillBehaviours)

  // Until then he does not begin to run, though he walks.
  double timeToNoMoveAni = 0;
  Ref<McSkillModel> mcSkill;
  // The body that is seen.
  Ref<TransitionSkillBehaviour> nowTransition;
  // The beast that strikes in his place, if one does.
  Ref<McTransitionBehaviour> mcTransitions;
  std::vector<Ref<SummonBehaviour>> summons;
  // Whom his plain attacks are at.
  Ref<IDamageable> target;

  // When each of the summoned creatures will be over, in game time; at most six count.
  std::vector<double> summonReservedTimeList;

  // With the seconds until his death shows.
  Callback<void(float)> onDead;
  void SetDead(Callback<void(float)> action) { onDead = std::move(action); }
  // He has left the field after a victory.
  Callback<void()> OnEndBattle;

  // --- The battle's calls ---

  // Gets him ready; he acts while `isGameOn` says so.
  void Set(Callback<bool()> isGameOn);
  bool IsGameOn() const { return isGameOn(); }
  // Won: he strikes his pose. Then he and his party walk off, which takes so many seconds, or with
  // 0 stay where they are.
  void EndBattle(float moveDelay);
  // As new, for the next stage.
  void ResetCharacter(bool isCooltimeReset);
  // The party starts or stops walking.
  void SetMove(bool isMove);
  // So much farther from where he is.
  void AddMyPosition(float x, float y);

  // --- His health (McBehaviourHealth.cpp) ---

  // By a share of his full health.
  void Heal(double rate);
  // His stat has changed in the midst of a battle: what he gains of it he has at once.
  void RefreshFullHealth();
  void KnockBack(const KnockBackInfo& knockBackInfo);
  void AddTreasureEffect(std::shared_ptr<TreasureEffectInfo> effect);
  void RemoveTreasureEffect(std::string_view treasureId);
  // On a hit of his side.
  void ApplyTreasureEffect(ActionInfo& actionInfo, TreasureEffectApplyType type) const;

  // --- His forms (McBehaviourForms.cpp) ---

  McMode& NowMode() const;
  // How the form that he has attacks.
  const struct AttackInfo& AttackInfo() const;
  // The skill whose form or beast is there; empty while he is himself.
  const std::string& NowSkillName() const { return nowSkillName; }
  bool isHuman() const { return nowSkillName.empty(); }
  // An empty name is himself.
  void ChangeMode(const std::string& skillName, bool isForce);
  // Made when first needed; none, which is told, for a skill that has no form.
  Ref<TransitionSkillBehaviour> GetTransitionSkillBehaviour(const std::string& skillName);
  // The form's time is up, or the beast has struck: on to the next form, or back to himself.
  void EndTransitionSkill();
  // Game time almost stands still for so many seconds of real time; with -1 until somebody ends it,
  // as 0 does.
  void SetSlowForTransition(float duration);
  void SetTransparent(bool isOn);
  // His bar and his shadow become those of whoever is seen.
  void StandAs(class SpineController& figure);

  // --- His skills (McBehaviourSkills.cpp) ---

  bool IsAutoSkill() const;
  // The first that he can use on a foe who stands there; an empty name when there is none.
  std::string CheckSkill(float firstX, bool isOnlyTransitionSkill) const;
  // Whom a skill strikes, in place of what the list held.
  void GetAttackTargets(const McSkillInfo& skillInfo, Ref<IDamageable> mainTarget,
                        std::vector<Ref<IDamageable>>& targets) const;
  // The first place in the list of summoned creatures that is free; the first of all when none is.
  int GetSummonReservedTimeIndex();
  // All are ready at once.
  void SetCooltimeEnd();
  void Cheat(E_BattleCheat cheatType);

  // --- How he looks ---

  // Puts on the costume that the player has chosen. After each change of it.
  void SetNowCostume();
  // By default the animation that his form has for it.
  void SetCharacterAnimation(CharacterStateType type, std::string customizedActionOrderName = {});
  // The camera looks ahead while he runs.
  void OnBackgroundMoveEnter();
  void OnBackgroundMoveExit();
  // Lifts all foes out of the darkness of a transformation, or puts them back.
  void EnemySpineSorting(bool isFrontOfBlackScreen);

  // --- As other units see him ---

  const std::string& GUID() const override { return guid; }
  void SetGUID(std::string value) override { guid = std::move(value); }
  // Empty until he is set up.
  class HealthInfo& HealthInfo() const override {
    return *healthInfo;
  }
  SceneObject& transform() const override { return Owner(); }
  bool CanKnockBack() const override { return true; }
  float XPos() const override;
  void UnderAttack(const std::shared_ptr<ActionInfo>& hit) override { TakeDamage(hit); }
  void TakeDamage(const std::shared_ptr<ActionInfo>& hit) override;
  void Die(float delayDuration) override;
  const std::string& AttackerId() const override;
  ::CharacterType CharacterType() const override { return ::CharacterType::Mc; }
  bool IsBoss() const override { return false; }
  void Attack() override;
  const std::shared_ptr<class MoveInfo>& MoveInfo() const override;
  void Move() override;
  void SetSkillList(std::vector<std::string> list) override;
  void UseSkill(const std::string& skillName) override;
  Ref<class CharacterSpineSO> CharacterSpineSO() const override;
  Ref<class SpineController> SpineController() const override;
  SceneObject& EffectBaseParent() const override { return Owner(); }
  std::vector<Ref<SceneObject>>& ObjectToDestroyWhenDisable() override {
    return objectToDestroyWhenDisable;
  }

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  void Play(const char* action, bool isIgnoreWhenRepeat = false);
  void LookAhead(bool isAhead);
  void StrikePose();
  Task<> WalkOff(float moveDelay);
  void ReleaseSummons();
  void EndTreasureEffects();

  void OnHealthPowerChanged(const std::shared_ptr<ActionInfo>& hit, double value, double change,
                            float delay);
  Task<> ShowHealth(std::shared_ptr<ActionInfo> hit, double change, float delay);
  Task<> ShowMiss(float delay);
  Task<> ShowDeath(float delay);
  Task<> SlideBack(float speed, double until, CancelSource cancel);
  Vec3 NumberPosition() const;

  std::shared_ptr<McMode> Create(const std::string& skillName);
  // He neither moves nor acts for so long.
  void Lock(double seconds);
  // Transforms as a skill asks for; right after another form without its first part.
  Task<> Transform(std::shared_ptr<McSkillInfo> skill, bool isChained);
  void BeginStrike(const std::shared_ptr<McSkillInfo>& skill);
  void OnStrikeEnd();
  // The beast that strikes in his place goes, and he is back.
  void DropStrike();
  Task<> ShowRelease();
  Task<> RestoreTime(float duration, CancelSource cancel);

  void UseSkill(const std::string& skillName, bool isChained);
  void UseAttackSkill(const McSkillInfo& skill);
  Task<> ShakeLater();
  Task<> Summon(std::shared_ptr<McSkillInfo> skill);

  std::string guid;
  Vec3 hpBarPosition;
  // Where he stands, before all else that is on the field: nothing covers his bar.
  Ref<SceneObject> barStand;
  Callback<bool()> isGameOn;
  std::shared_ptr<class HealthInfo> healthInfo;
  HealthPowerRegenerator healthPowerRegenerator;
  std::vector<std::shared_ptr<TreasureEffectInfo>> treasureEffects;
  std::vector<Ref<SceneObject>> objectToDestroyWhenDisable;

  // By the names of their skills; his own has none.
  OrderedMap<std::shared_ptr<McMode>> modes;
  std::string nowTransitionName;
  std::string nowSkillName;
  bool isTransforming = false;
  bool isEndBattle = false;
  bool isLookingAhead = false;

  // For all that he has begun and that ends with him.
  CancelSource ctsForLife;
  CancelSource ctsForKnockBack;
  CancelSource ctsForSlow;
};
