/*
 * Carries out the ally's skill. Skill marks it as used and starts UseSkill, which waits a moment
 * and then chooses by the figure's name: a charger runs through the foes, any other strikes them
 * in several blows. Both ways build their hits with MakeSkillHit and land them like plain ones.
 * While isUsingSkill is set the ally neither attacks nor runs by itself, and UseSkill ends by
 * setting the times at which it may do so again. In a charge, Charge moves the ally while RunDown
 * strikes beside it, until isAmongFoes is cleared.
 */
#include <algorithm>
#include <ranges>

#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/units/CharacterStateMachine.h"
#include "characters/allies/ColleagueBehaviour.h"
#include "characters/animation/SpineController.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Skeleton.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "tables/allies/DB_ColleagueSkill.h"

namespace {

// However fast its plain attacks are, it rests at least this long after its blows: an interval of
// 0.6 becomes 1, one of 1.8 stays.
constexpr float leastSkillRest = 1;
constexpr float chargeRest = 0.5f;

// What the figures of allies are called whose skill is of another kind.
constexpr const char* charger = "Deer";
constexpr const char* gatherer = "Moonlight";
constexpr float gatherSpeed = 5;
constexpr float gatherDuration = 1;
constexpr float gatherX = 3;

// A charger runs and butts at once.
constexpr const char* chargeAnimation = "MoveAttack2";

}  // namespace

double ColleagueBehaviour::GetSkillCoefficient(int hit) const {
  const auto skill = colleagueSkillInfo();
  // The ratio is the share of one blow: damage 6 and ratio 0.5 give 3. The hit must have an entry
  // in damageRatio.
  return skill ? skill->damage * skill->damageRatio.at(hit) : 0;
}

double ColleagueBehaviour::GetSkillCoefficientTotal() const {
  const auto skill = colleagueSkillInfo();
  return skill ? skill->damage : 0;
}

bool ColleagueBehaviour::CanSkill() const {
  const auto skill = colleagueSkillInfo();
  // The skill has its own range for looking out, apart from that of the plain attack.
  return skill && !skill->IsCoolTime() &&
         Foes().IsExistEnemy(XPos() + skill->observationRange, false);
}

void ColleagueBehaviour::Skill() {
  const auto skill = colleagueSkillInfo();
  // The skill is used here without a test, so CanSkill must have said yes just before.
  skill->OnSkill();
  isUsingSkill = true;
  stateMachine->ChangeState(CharacterStateType::Skill, true, 0);
  spineController->SetActionOrder("Skill", true, SpineController::ownTimeScale, -1, "", nullptr);
  UseSkill(skill, ctsForAttack).Forget();
}

Task<> ColleagueBehaviour::UseSkill(SkillPtr skill, CancelSource cancel) {
  co_await Delay(GameConfig::Instance()->colleagueSkillWaitDuration, cancel);
  double& resumeActionTime = stateMachine->resumeActionTime;
  double& resumeMoveTime = stateMachine->moveInfo->resumeMoveTime;
  if (Is(charger)) {
    // The charge is waited for, as the ally is away from its place until it ends.
    co_await Charge(skill, cancel);
    stateMachine->ChangeState(CharacterStateType::Idle, true, 0);
    resumeActionTime = resumeMoveTime = Time::Game() + chargeRest;
  } else {
    // The blows are not waited for: they go on landing while the rest times are set and
    // isUsingSkill is cleared below.
    StrikeAll(skill, cancel).Forget();
    resumeActionTime = Time::Game() + std::max(attackInfo.attackSpeed, leastSkillRest);
    // By then it has struck and can run on with the party.
    resumeMoveTime = Time::Game() + spineController->GetActionDurationTime("Attack");
    // Skill entered this state with 0; now that the length of the strike is known, the state gets
    // its real end.
    stateMachine->nowBehaviour().exitTime = resumeMoveTime;
  }
  isUsingSkill = false;
}

bool ColleagueBehaviour::Is(const char* kind) const {
  // A part of the name is enough, so renaming a figure can change which kind of skill it has.
  return CharacterSpineSO()->Name().find(kind) != std::string::npos;
}

ColleagueBehaviour::Hit ColleagueBehaviour::MakeSkillHit(const ColleagueSkillInfo& skill,
                                                         const Ref<IDamageable>& foe, int order,
                                                         int count) {
  const AttributeType attribute = skill.Data()->attributeType();
  // Null for a foe that is no IAttackable; it then counts as no boss.
  const auto attacker = foe.As<IAttackable>();
  const Hit hit = MakeHit(foe, order, count, spineController->GetHitEffectName("Skill"));
  hit->IsSkill = true;
  hit->Attribute = attribute;
  hit->EnemyTypeDamage = StatusConnector::GetEnemyTypeAttackPower(attacker && attacker->IsBoss());
  hit->ElementalDamage = StatusConnector::GetElementAttackPower(attribute);
  hit->SkillCoefficient = skill.damage * skill.damageRatio.at(order);
  return hit;
}

Task<> ColleagueBehaviour::StrikeAll(SkillPtr skill, CancelSource cancel) {
  const SpineAnimationData& strike = *CharacterSpineSO()->FindAction("Attack")->spineAnimation;
  spineController->GetSkeleton()->SetAnimation(0, strike.name, false);
  co_await Delay(strike.actionTime, cancel);
  const double power = GetSkillPower(skill->Data()->attributeType());
  for (int i = 0; i < skill->damageCount; ++i) {
    // The delays count from the start, so only the difference is waited: 0, 0.3 and 0.8 give waits
    // of 0.3 and 0.5. The first blow follows the animation instead.
    if (i > 0) co_await Delay(skill->damageDelay.at(i) - skill->damageDelay[i - 1], cancel);
    EnemySpawner::Targets foes;
    // Asked anew for each blow, so a foe who has come into range since is struck too.
    Foes().GetEnemiesInRange(skill->range, false, foes);
    if (!foes.empty()) AttackSignal(spineController, i, 0);
    for (const auto& foe : foes) {
      const Hit hit = MakeSkillHit(*skill, foe, i, skill->damageCount);
      hit->SkillDamage = power;
      // Only the first blow pulls the foes together.
      if (i == 0 && Is(gatherer))
        hit->AddStatusEffect(
            std::make_shared<GravityInfo>(identifier, gatherSpeed, gatherDuration, gatherX));
      Land(hit);
    }
  }
}

Task<> ColleagueBehaviour::Charge(SkillPtr skill, CancelSource cancel) {
  const GameConfig& config = *GameConfig::Instance();
  // Has to be set before RunDown starts, as its loop lasts only while isAmongFoes holds.
  isCharging = isAmongFoes = true;
  SetAni();
  spineController->GetSkeleton()->SetAnimation(0, chargeAnimation, true);
  RunDown(skill, cancel).Forget();
  co_await RunTo(config.colleagueSkillGoalX, config.colleagueSkillEnterSpeed, cancel);
  isAmongFoes = false;
  SetAni();
  // Out of the foes' ranks, it jumps to the respawn point and runs home from there.
  Owner().SetPosition({config.colleagueSkillRespawnX, Owner().Position().y});
  co_await RunTo(defaultPosition.x, config.colleagueSkillExitSpeed, cancel);
  isCharging = false;
}

Task<> ColleagueBehaviour::RunTo(float x, float speed, CancelSource cancel) {
  // Only runs to the right, and ends at once if it is already there. It may pass x by up to one
  // step: 0.2 at speed 10 and 0.02 seconds.
  while (XPos() < x) {
    Vec3 position = Owner().Position();
    position.x += speed * static_cast<float>(Time::Delta());
    Owner().SetPosition(position);
    co_await NextFrame(cancel);
  }
}

Task<> ColleagueBehaviour::RunDown(SkillPtr skill, CancelSource cancel) {
  co_await Delay(CharacterSpineSO()->FindAction("Attack")->spineAnimation->actionTime, cancel);
  const float speed = GameConfig::Instance()->colleagueSkillEnterSpeed;
  // The same foes are in range frame after frame, so this list lets each be struck once per
  // charge.
  EnemySpawner::Targets struck;
  while (isAmongFoes) {
    EnemySpawner::Targets foes;
    Foes().GetEnemiesInRange(skill->range, false, foes);
    for (const auto& foe : foes | std::views::reverse) {
      if (std::ranges::find(struck, foe) != struck.end()) continue;
      struck.push_back(foe);
      const Hit hit = MakeSkillHit(*skill, foe, 0, 1);
      // It shows when they meet.
      hit->DelayDuration = std::max(0.f, (foe->XPos() - XPos()) / speed);
      AttackSignal(spineController, 1, hit->DelayDuration);
      Land(hit);
    }
    co_await NextFrame(cancel);
  }
}
