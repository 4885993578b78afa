/*
 * Runs an ally through battle: gives it a figure, keeps it near the hero and lands its plain
 * attacks. Set comes first, as it makes the state machine and attack data that the rest relies on.
 * From then on OnUpdate drives the state machine, which asks CanAttack and CanMove and calls
 * Attack and Move. Attack hands over to the skill when that is ready; otherwise AttackNow waits
 * for the moment of the blow, then builds and lands it. The times resumeActionTime and
 * resumeMoveTime hold back striking and running, and ctsForAttack cancels tasks that still wait.
 */
#include "characters/allies/ColleagueBehaviour.h"

#include <algorithm>

#include "battle/field/BackgroundBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "battle/treasures/TreasureEffectInfo.h"
#include "battle/units/CharacterStateMachine.h"
#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/system/Random.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/allies/DB_ColleagueCommon.h"

COMPONENT(ColleagueBehaviour)

using Tandrel::GameManager;

namespace {

// It looks out for foes a little less far than it strikes.
constexpr float observingMargin = 0.2f;
// How much faster than the hero it runs: behind its place, to catch up, and ahead of it.
constexpr float catchUpSpeed = 0.3f;
constexpr float frontSpeed = 0.2f;
constexpr float nearHome = 1;
// Of its way, while it changes lanes.
constexpr float sideways = 0.25f;

double Stat(const char* name) { return StatusConnector::GetValue(name); }

}  // namespace

// Needs a spawner to exist, as it is used here without a test.
const EnemySpawner& ColleagueBehaviour::Foes() { return *GameManager::Instance().EnemySpawner(); }

// Defined here because the header only declares CharacterStateMachine, and a unique_ptr needs the
// whole type to destroy it.
ColleagueBehaviour::ColleagueBehaviour() = default;
ColleagueBehaviour::~ColleagueBehaviour() = default;

// --- Its life ---

void ColleagueBehaviour::Set(const std::string& id, const ColleagueAssetSet& cas) {
  // Set runs again when another ally takes over. The old figure has to go at once, or the search
  // for a SpineController below could still find the old one.
  if (nowObject) nowObject->DestroyNow();
  nowObject = &cas.prefab.Make(&Owner());
  nowObject->SetLocalPosition({});
  identifier = id;
  colleagueInfo = ColleagueModel::GetInfo(id);
  target = nullptr;
  // A skill cut short may never reach the lines that clear these, and isUsingSkill left on would
  // keep the new ally from striking and running.
  isUsingSkill = isCharging = false;
  // Stops what the former ally had begun; renewed, the source serves the attacks of the new one.
  ctsForAttack.Cancel();
  ctsForAttack.Renew();

  spineController = nowObject->FindBelow<class SpineController>();
  spineController->SetAsset(cas.spine);
  spineController->Set(this);
  xPosInterpolation = cas.spine->xPositionInterpolation;
  lane = defaultPosition.y;
  if (shadow) cas.spine->PlaceShadow(*shadow);

  const float interval = GetAttackInterval();
  attackInfo = {interval, GetAttackRange(), interval, false};
  // With a range of 5 it stops running for a foe within 4.8, so whatever halts it is already near
  // enough to strike.
  attackInfo.attackObservingRange = attackInfo.attackRange - observingMargin;
  attackOrganizer.emplace(cas.spine, 1, false, false);
  attackOrganizer->SetAttackInterval(false, interval);

  const auto moveInfo = std::make_shared<MoveInfo>();
  // The hero must be there by now. His speed is read once: at 3 the ally gets 3.3 for catching up
  // and 3.2 in front, and a later change of his speed does not reach it.
  const float heroSpeed = McBehaviour::mc->MoveInfo()->moveSpeed;
  moveInfo->moveSpeed = heroSpeed + catchUpSpeed;
  moveInfo->moveSpeedInFront = heroSpeed + frontSpeed;
  stateMachine = std::make_unique<CharacterStateMachine>(
      ::CharacterType::Colleague, spineController,
      CharacterStateMachine::Deeds{{this, &ColleagueBehaviour::CanAttack},
                                   {this, &ColleagueBehaviour::Attack},
                                   {this, &ColleagueBehaviour::CanMove},
                                   {this, &ColleagueBehaviour::Move}},
      moveInfo);
  // A lane is chosen when a run begins, not in each frame, so the ally does not tremble up and
  // down.
  stateMachine->Behaviour(CharacterStateType::Move).OnEnterSubscription +=
      {this, [](ColleagueBehaviour& self, CharacterState&) { self.ChooseLane(); }};
  stateMachine->ChangeState(CharacterStateType::Idle, true, 0);

  // Bound anew rather than added, since Set may run more than once and a second binding would
  // shift the ally twice.
  if (const auto background = GameManager::Instance().Background())
    background->onBackgroundMove.Rebind({this, &ColleagueBehaviour::OnMoveBackground});
}

void ColleagueBehaviour::ChangeInBattle(const std::string& id, const ColleagueAssetSet& cas) {
  // Set builds a new state machine, so the time is saved before and put back after. Changing
  // allies thus gives no early attack.
  const double resumeActionTime = stateMachine->resumeActionTime;
  Set(id, cas);
  stateMachine->resumeActionTime = stateMachine->moveInfo->resumeMoveTime = resumeActionTime;
  // Counts the skill as just used, which starts its cool time.
  if (const auto skill = colleagueSkillInfo()) skill->OnSkill();
}

void ColleagueBehaviour::Release() {
  // The waiting tasks work on this object, and the background would go on calling it, so both ties
  // are cut before it is destroyed.
  ctsForAttack.Cancel();
  if (const auto background = GameManager::Instance().Background())
    background->onBackgroundMove -= {this, &ColleagueBehaviour::OnMoveBackground};
  DestroyEffects();
}

// Covers an ally that is destroyed without Release.
void ColleagueBehaviour::OnDestroy() { ctsForAttack.Cancel(); }

void ColleagueBehaviour::OnUpdate() {
  if (stateMachine && GameManager::Instance().CanUpdate()) stateMachine->Update();
}

void ColleagueBehaviour::SetCharacterAni(bool isMove) {
  // Kept even if the checks below fail, because CanMove reads it later.
  isMoveAni = isMove;
  if (!stateMachine)
    return Log::Error("\"" + Owner().Name() + "\" moves before it can do anything");
  if (!stateMachine->nowSpineController)
    return Log::Error("\"" + Owner().Name() + "\" moves without a figure");
  const ActionOrder* action = spineController->GetNowAction();
  // Running, it finds out by itself whether to strike, run or stand.
  if (!isUsingSkill && !(action && action->hasAttack))
    stateMachine->ChangeState(CharacterStateType::Move, false, 0);
}

void ColleagueBehaviour::SetAni() {
  spineController->SetActionOrder("Move", false, SpineController::ownTimeScale, -1, "", nullptr);
}

void ColleagueBehaviour::ResetResumeAction() { stateMachine->resumeActionTime = 0; }

void ColleagueBehaviour::ResetSkillResumeAction() {
  // Puts the last use a whole cool time before zero: with 8 seconds it becomes -8, so the wait is
  // over even at game time 0.
  if (const auto skill = colleagueSkillInfo()) skill->lastUseTime = -skill->coolTime;
}

// --- What it can do ---

RowPtr<DB_Colleague> ColleagueBehaviour::Data() const {
  return DB_Colleague::GetEntity(identifier);
}

// Null is a normal answer here, so callers test it before use.
RecordPtr<ColleagueSkillInfo> ColleagueBehaviour::colleagueSkillInfo() const {
  return colleagueInfo && colleagueInfo->isSkillOpen ? colleagueInfo->skillInfo : nullptr;
}

float ColleagueBehaviour::GetAttackInterval() const {
  const double speed = Data()->attackSpeed() + Stat("ColleageIndividualAttackSpeed");
  // The base is divided by the speed: 2 seconds at a speed of 1.5 + 0.5 give an attack each
  // second. A speed of 0 or less counts as 1, which leaves the base as it is and avoids dividing
  // by zero.
  return DB_ColleagueCommon::Need<"ColleagueAttackSpeedBase">().value() /
         static_cast<float>(speed > 0 ? speed : 1);
}

float ColleagueBehaviour::GetAttackRange() const {
  return Data()->attackRange() + static_cast<float>(Stat("ColleageIndividualAttackRange"));
}

double ColleagueBehaviour::GetAttackPower() const {
  const auto data = Data();
  // The first level adds nothing. With 100 damage, 10 + 2 per level and level 4 it is 100 + 12 * 3
  // = 136, before the flat bonuses. An ally without info counts as level 1.
  const auto levels = static_cast<double>(colleagueInfo ? colleagueInfo->level() - 1 : 0);
  return data->attackDamage() +
         (data->levelupAttackDamage() + Stat("ColleageIndividualLevelupAttackDamage")) * levels +
         StatusConnector::GetValue(FinalStatusType::ColleagueAttackDamage) +
         Stat("ColleageIndividualAttackDamage");
}

double ColleagueBehaviour::GetSkillPower(AttributeType attribute) {
  return StatusConnector::GetElementValue(FinalStatusType::FireColleagueSkillAttackDamage,
                                          attribute);
}

// --- Where it is ---

float ColleagueBehaviour::XPos() const { return Owner().Position().x + xPosInterpolation; }

float ColleagueBehaviour::FrontX() const {
  return McBehaviour::mc->XPos() + GameConfig::Instance()->colleagueFrontX;
}

bool ColleagueBehaviour::CanMove() const {
  // A foe in sight, of either kind that the flag selects, keeps it standing. Otherwise it runs
  // while the party walks, or until it has reached its place in front.
  const float sight = XPos() + attackInfo.attackObservingRange;
  return !isUsingSkill && stateMachine->moveInfo->resumeMoveTime <= Time::Game() &&
         (isMoveAni || XPos() < FrontX()) && !Foes().IsExistEnemy(sight, false) &&
         !Foes().IsExistEnemy(sight, true);
}

void ColleagueBehaviour::Move() {
  const MoveInfo& run = *stateMachine->moveInfo;
  // The way it can go in this frame: at speed 3.3 and 0.02 seconds that is 0.066 forward, and a
  // quarter of it, 0.0165, up or down. The clamps keep it from overshooting front or lane, and
  // from ever running backwards.
  const float way = (XPos() < defaultPosition.x ? run.moveSpeed : run.moveSpeedInFront) *
                    static_cast<float>(Time::Delta());
  Vec3 position = Owner().Position();
  // Once there it runs at the hero's pace.
  position.x += std::clamp(FrontX() - XPos(), 0.f, way);
  position.y += std::clamp(lane - position.y, -way * sideways, way * sideways);
  Owner().SetPosition(position);
}

void ColleagueBehaviour::ChooseLane() {
  // It draws a new lane only when at least nearHome beyond its place; until then it keeps the one
  // it has.
  const Vec2 range = GameConfig::Instance()->colleagueRandomYRange;
  if (Owner().Position().x >= defaultPosition.x + nearHome)
    lane = defaultPosition.y + Random::Float(range.x, range.y);
}

void ColleagueBehaviour::OnMoveBackground(float x) {
  Vec3 position = Owner().Position();
  // In a charge RunTo alone moves it. Otherwise the background carries it along until it is back
  // at its limit.
  if (isCharging || position.x <= defaultPosition.x + GameConfig::Instance()->colleagueBackX)
    return;
  position.x += x;
  Owner().SetPosition(position);
}

// --- Its plain attack ---

bool ColleagueBehaviour::CanAttack() {
  if (isUsingSkill || stateMachine->resumeActionTime > Time::Game()) return false;
  // Looks for the target on each call, so Attack finds a fresh one when this says yes.
  SetTarget();
  return static_cast<bool>(target);
}

void ColleagueBehaviour::SetTarget() {
  target = Foes().GetEnemy(XPos() + attackInfo.attackRange, RangePointType::Near, false);
}

void ColleagueBehaviour::Attack() {
  // The skill goes before the plain attack, and takes over its turn entirely.
  if (CanSkill()) return Skill();
  const auto* attack = attackOrganizer->GetNowActionOrder(DamegeEffectType::Normal, false);
  attackInfo.lastUseTime = Time::Game();
  if (!attack) return Log::Error("\"" + Owner().Name() + "\" has no attack");
  const std::string& action = attack->actionOrder->name;
  stateMachine->resumeActionTime = Time::Game() + attackInfo.attackSpeed;
  stateMachine->SetCharacterAnimation(action, attack->timeScale, attack->hitTime);
  // Between two attacks it can already run on with the party.
  const float duration = std::min(attack->actionOrder->Duration(), attackInfo.attackSpeed);
  // With an animation of 0.8 and an interval of 1.5 it leaves this state after 0.8 seconds, but
  // strikes again only after 1.5.
  stateMachine->ChangeState(CharacterStateType::Attack, true, Time::Game() + duration);
  // The task outlives this call, so it gets its own copies of the effect name and the cancel
  // source.
  AttackNow(attack->hitTime, spineController->GetHitEffectName(action), ctsForAttack).Forget();
}

Task<> ColleagueBehaviour::AttackNow(float hitTime, std::string hitEffect, CancelSource cancel) {
  co_await Delay(hitTime, cancel);
  // The foe may have died or gone during the swing. Then the blow goes to the nearest one now, or
  // to nobody.
  if (!target || target->HealthInfo().IsDead()) SetTarget();
  if (!target) co_return;
  const Hit hit = MakeHit(target, 0, 1, hitEffect);
  hit->Attribute = AttributeType::Neutral;
  hit->RandomDamageEffectRadius = GameConfig::Instance()->damageEffectPetRandomRadius;
  AttackSignal(spineController, 0, 0);
  Land(hit);
}

ColleagueBehaviour::Hit ColleagueBehaviour::MakeHit(const Ref<IDamageable>& foe, int order,
                                                    int count, const std::string& effect) {
  // The values are read when the blow is made, after the swing, so a bonus gained meanwhile
  // already counts.
  const auto data = Data();
  const Hit hit = std::make_shared<ActionInfo>(this, order, count, effect);
  hit->Target = foe;
  hit->Damage = GetAttackPower();
  hit->CriticalRate = data->criticalRate() + Stat("ColleageIndividualCriticalRate");
  hit->CriticalDamage = data->criticalDamage() + Stat("ColleageIndividualCriticalDamage");
  hit->Accuracy = StatusConnector::GetValue(FinalStatusType::Accuracy);
  return hit;
}

void ColleagueBehaviour::Land(const Hit& hit) {
  // The treasures must see the hit before the foe does, since they may still change it.
  McBehaviour::mc->ApplyTreasureEffect(*hit, TreasureEffectApplyType::Colleague);
  hit->Target->UnderAttack(hit);
}
