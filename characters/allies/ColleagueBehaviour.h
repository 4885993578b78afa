#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrganizer.h"
#include "characters/allies/Companion.h"
#include "engine/core/Cancel.h"
#include "engine/core/Math.h"
#include "framework/saved/RecordPtr.h"
#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"

class EnemySpawner;
class ActionInfo;
class CharacterStateMachine;
class ColleagueInfo;
class ColleagueSkillInfo;
class DB_Colleague;
class IDamageable;
struct ColleagueAssetSet;

// The ally who fights beside the hero. It keeps up with him, strikes the nearest foe again and
// again, and has one great skill: blows on all who are in reach, or a charge through their ranks.
class ColleagueBehaviour : public Companion {
 public:
  ColleagueBehaviour();
  ~ColleagueBehaviour() override;

  Ref<SceneObject> shadow;
  FIELDS_OF(UnitBehaviour, shadow)

  // Where it stands when it has nothing to do.
  Vec3 defaultPosition;
  // Its body; each ally brings its own.
  Ref<SceneObject> nowObject;
  AttackInfo attackInfo;
  // Whom its plain attacks are at.
  Ref<IDamageable> target;

  // --- The battle's calls ---

  void Set(const std::string& identifier, const ColleagueAssetSet& cas);
  // Another one takes its place, and begins with its skill still to come.
  void ChangeInBattle(const std::string& identifier, const ColleagueAssetSet& cas);
  // Before it is destroyed.
  void Release();
  // The party starts or stops walking.
  void SetCharacterAni(bool isMove);
  // It runs.
  void SetAni();
  // It may strike at once.
  void ResetResumeAction();
  // Its skill is ready at once.
  void ResetSkillResumeAction();

  void SetDefaultPosition(Vec3 position) { defaultPosition = position; }
  float XPos() const;
  // Behind its place.
  bool IsFar() const { return XPos() < defaultPosition.x; }
  // None when the player does not have it, or it has yet to learn its skill.
  RecordPtr<ColleagueSkillInfo> colleagueSkillInfo() const;
  // What that hit of it is multiplied by, the first, and all together; 0 without a skill.
  double GetSkillCoefficient(int hit) const;
  double GetSkillBaseCoefficient() const { return GetSkillCoefficient(0); }
  double GetSkillCoefficientTotal() const;
  bool CanSkill() const;
  void Skill();

  // --- As other units see it ---

  ::CharacterType CharacterType() const override { return ::CharacterType::Colleague; }
  void Attack() override;

 protected:
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  using Hit = std::shared_ptr<ActionInfo>;

  static const EnemySpawner& Foes();
  RowPtr<DB_Colleague> Data() const;
  float GetAttackInterval() const;
  float GetAttackRange() const;
  double GetAttackPower() const;
  static double GetSkillPower(AttributeType attribute);

  // As far ahead of the hero as it goes.
  float FrontX() const;
  bool CanAttack();
  bool CanMove() const;
  void Move();
  void ChooseLane();
  void OnMoveBackground(float x);

  void SetTarget();
  Task<> AttackNow(float hitTime, std::string hitEffect, CancelSource cancel);
  Hit MakeHit(const Ref<IDamageable>& foe, int order, int count, const std::string& effect);
  // Shows it to the hero's treasures first.
  static void Land(const Hit& hit);

  // It may forget the skill while it uses it.
  using SkillPtr = RecordPtr<ColleagueSkillInfo>;
  Task<> UseSkill(SkillPtr skill, CancelSource cancel);
  // A blow on all who are there, and another, as often as the skill says.
  Task<> StrikeAll(SkillPtr skill, CancelSource cancel);
  // Through their ranks, out at the right, and in again from the left.
  Task<> Charge(SkillPtr skill, CancelSource cancel);
  Task<> RunDown(SkillPtr skill, CancelSource cancel);
  Task<> RunTo(float x, float speed, CancelSource cancel);
  Hit MakeSkillHit(const ColleagueSkillInfo& skill, const Ref<IDamageable>& foe, int order,
                   int count);
  // By the name of its figure.
  bool Is(const char* kind) const;

  RecordPtr<ColleagueInfo> colleagueInfo;
  std::unique_ptr<CharacterStateMachine> stateMachine;
  std::optional<AttackOrganizer> attackOrganizer;

  // Puts right where it stands, for its figure.
  float xPosInterpolation = 0;
  // How high on the field it runs just now.
  float lane = 0;
  // The party walks.
  bool isMoveAni = false;
  bool isUsingSkill = false;
  bool isCharging = false;
  bool isAmongFoes = false;
  // For all that this ally has begun.
  CancelSource ctsForAttack;
};
