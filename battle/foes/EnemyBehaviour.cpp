/*
 * Runs one life of a foe, from set-up to its return to the pool. SetInfo has to come before
 * PreSet, which hooks its handlers to the health made there and reads the attack speed. After that
 * the state machine works through CanAttack, Attack, CanMove and Move, which rest on the distance
 * to the hero and on two moments of game time. A hit changes the health at once, and the health's
 * events lead to Die and to what is seen. Most of what is seen waits in tasks of its own, so the
 * picture lags behind the state.
 */
#include "battle/foes/EnemyBehaviour.h"

#include <algorithm>
#include <cmath>

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/drops/DropActionInfo.h"
#include "battle/effects/EffectProjectile.h"
#include "battle/effects/HitFlash.h"
#include "battle/effects/HpBarHehavior.h"
#include "battle/effects/HpEffectSpawner.h"
#include "battle/field/BackgroundBehaviour.h"
#include "battle/field/CameraShakeBehaviour.h"
#include "battle/field/FieldCover.h"
#include "battle/foes/StatusEffects.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/KnockBackInfo.h"
#include "battle/pools/EffectSpawner.h"
#include "battle/stages/StageSO.h"
#include "battle/units/CharacterStateMachine.h"
#include "characters/animation/CharacterSpineSO.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "engine/draw/Renderer.h"
#include "engine/field/SpriteView.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/system/Random.h"
#include "game/cheats/CheatSO.h"
#include "game/counters/RequirementItemSO.h"
#include "game/root/GameConfig.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(EnemyBehaviour)

using Tandrel::GameManager;

namespace {

// Where it aims at, above the hero's feet.
const Vec3 heroChest{0, 0.5f};
constexpr float aimRadius = 0.5f;
// In a crowd: world units per second, and what is not worth a step.
constexpr Vec2 stepSpeed{1.5f, 2.8f};
constexpr float leastStep = 0.15f;
// A factor of the walking speed: 2 units a second become 1.4.
constexpr float buffSlowness = 0.7f;
// Nobody dies faster than this, and all fade alike: the animator's death lasts a second at speed 1.
constexpr float shortestDeath = 0.8f;
// When the puff comes, as a part of the death. Bosses leave a cloud.
constexpr float puffTime = 0.65f;
constexpr int bossPuffs = 5;
constexpr float bossCloudRadius = 1;
const Vec3 bossBarScale{1.6f, 1.4f, 1};
// What that takes with the icon beside it, in world units from its middle.
constexpr Rect bossBarRoom{-1.35f, -0.3f, 2, 0.6f};
// What a boss drops lands farther apart and lies there longer.
constexpr float bossDropWidth = 0.5f;
constexpr float bossDropRest = 2;

const CheatSO& Cheats() { return *GameManager::Instance().cheat; }

// A hit without effects carries nothing: any_of is false for an empty list.
bool Carries(const ActionInfo& hit, StatusEffectType type) {
  return std::ranges::any_of(hit.EffectInfos,
                             [&](const auto& effect) { return effect->Type() == type; });
}

}  // namespace

// Both are defined here because the header only declares CharacterStateMachine, and a unique_ptr
// needs the whole type to delete it.
EnemyBehaviour::EnemyBehaviour() = default;
EnemyBehaviour::~EnemyBehaviour() = default;

// Needs a running battle, as nowBattle is dereferenced unchecked.
IBattle& EnemyBehaviour::Battle() { return *GameManager::Instance().nowBattle; }

Ref<CharacterSpineSO> EnemyBehaviour::CharacterSpineSO() const {
  return spineController->GetCharacterSpineSO();
}

// --- Its life ---

void EnemyBehaviour::OnCreate() {
  hpBar = Owner().FindBelow<HpBarHehavior>();
  flash = Owner().Find<HitFlash>();
  // The word class is needed: inside this class the method SpineController() hides the type of
  // that name.
  spineController = Owner().FindBelow<class SpineController>();
  statusEffects = Ref<StatusEffects>::Lasting(&Owner().Add<StatusEffects>());
}

// The scatter is drawn after SetBoss, which puts xPosForRandom back to 0; the other way round
// everybody would stop in one line.
void EnemyBehaviour::Set(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& info) {
  SetBoss(cs, info);
  const float scatter = GameConfig::Instance()->enemyXRandomInterpolation;
  xPosForRandom = Random::Float(-scatter, scatter);
}

// The foe must already stand in its place, since its height on the field goes into
// xPosInterpolation. What StandBack left from the life before is cleared here.
void EnemyBehaviour::SetBoss(const Ref<class CharacterSpineSO>& cs, const EnemyInfo& info) {
  SetInfo(info);
  PreSet(cs);
  const auto& config = *GameConfig::Instance();
  const Vec2 band = config.enemyYPositionRandomRange;
  xPosForRandom = standsBack = 0;
  isStepping = false;
  // The higher it stands in the band, the farther away it counts, so the line of foes slants. With
  // a band from 1 to 3 and a multiplier of 0.5, a foe at y = 3 gets (3 - 2) * 0.5 = 0.5 more than
  // its figure's own value and walks that much farther.
  xPosInterpolation = cs->xPositionInterpolation + (Owner().Position().y - (band.x + band.y) / 2) *
                                                       config.enemyCatercornerMultiplier;
}

void EnemyBehaviour::SetInfo(const EnemyInfo& info) {
  enemyInfo = info;
  isBoss = info.IsBoss();
  isCriticalDead = nowDeadOn = false;
  // New for each life, so the handlers that PreSet adds with += do not pile up from one life to
  // the next.
  healthInfo = std::make_unique<class HealthInfo>(info.hp);
  attackInfo = {info.attackSpeed, info.attackRange, info.attackSpeed, false};
  // Has to be there before PreSet, which passes it to the state machine.
  moveInfo = std::make_shared<class MoveInfo>();
  moveInfo->moveSpeed = info.moveSpeed;
}

void EnemyBehaviour::PreSet(const Ref<class CharacterSpineSO>& cs) {
  // An id kept from an earlier life of the same pooled object no longer matches.
  guid = Random::Guid();
  spineController->modeType = ModeType::Enemy;
  spineController->SetAsset(cs);
  spineController->Set(this);
  SetLook(*cs);

  attackOrganizer.emplace(cs, cs->AttackCount(), false, false);
  attackOrganizer->SetAttackInterval(false, attackInfo.attackSpeed);
  stateMachine = std::make_unique<CharacterStateMachine>(
      ::CharacterType::Enemy, spineController,
      CharacterStateMachine::Deeds{{this, &EnemyBehaviour::CanAttack},
                                   {this, &EnemyBehaviour::Attack},
                                   {this, &EnemyBehaviour::CanMove},
                                   {this, &EnemyBehaviour::Move}},
      moveInfo);
  // Die thus follows from the health alone; TakeDamage never calls it itself.
  healthInfo->onDead += {this, &EnemyBehaviour::Die};
  healthInfo->onNowHealthPowerChanged += {this, &EnemyBehaviour::OnHealthPowerChanged};

  stateMachine->ChangeState(CharacterStateType::Move, true, 0);
  for (const ModeEnterEffect& effect : cs->effectForEnter) ShowEnterEffect(effect).Forget();
}

void EnemyBehaviour::SetLook(const class CharacterSpineSO& cs) {
  // As the life before may have left it.
  spineController->Owner().SetLocalPosition({});
  spineController->Owner().SetLocalRotation({});
  // DieLater sets the speed to fit the length of a death, and the next life must not inherit that.
  ani->speed = 1;
  if (attribute) {
    using enum AttributeType;
    const AttributeType element = enemyInfo.attributeType;
    // Any other element has no picture, so the icon is switched off.
    const bool hasIcon = element == Fire || element == Water || element == Wind ||
                         element == Electric || element == Neutral;
    // A boss has its own set: for Fire it asks for "Battle_Attribute_Fire_Boss", others for
    // "Battle_Attribute_Fire".
    attribute->sprite = hasIcon
                            ? SpriteResourceModel::GetSprite(
                                  "Battle_Attribute_" + EnumName(element) + (isBoss ? "_Boss" : ""))
                            : nullptr;
    attribute->SetEnabled(hasIcon);
  }
  if (shadow) cs.PlaceShadow(*shadow);
  // Two switches are undone here: DieLater makes the bar's object inactive, and
  // ShowHealthElsewhere makes the bar invisible.
  hpBar->Owner().SetActive(true);
  hpBar->Owner().SetLocalScale(isBoss ? bossBarScale : Vec3(1, 1, 1));
  hpBar->SetHpBar(1);
  hpBar->SetVisible(true);
  // Whoever showed the health of the last life must not hear of this one. Without a callback
  // OnUpdate also keeps a boss's bar in sight again.
  showHealth = nullptr;
  spineController->ChangeHpBarPos(hpBar->Owner());
}

// Call it after Set or SetBoss, because SetLook drops the callback. It reports once right away, so
// that the new display does not wait for the first hit to be correct.
void EnemyBehaviour::ShowHealthElsewhere(Callback<void(float)> show) {
  hpBar->SetVisible(false);
  showHealth = std::move(show);
  showHealth(healthInfo->NowHealthPowerRate());
}

// The effect is held by reference across the waits, so the list in the figure's asset has to
// outlive the task.
Task<> EnemyBehaviour::ShowEnterEffect(const ModeEnterEffect& effect) {
  if (effect.delay > 0) co_await Delay(effect.delay);
  SceneObject* parent = effect.isLocalPosition ? &Owner() : Owner().Parent();
  // Made inactive, so that it is placed, turned and scaled before anybody sees it. A local one
  // hangs on the foe and goes along with it; any other stays beside it under the same parent.
  const Ref<SceneObject> shown = &effect.effectPrefab.MakeInactive(parent);
  if (effect.isLocalPosition)
    shown->SetLocalPosition(effect.position);
  else
    shown->SetPosition(effect.position);
  shown->SetLocalRotation(effect.eulerAngle);
  shown->SetLocalScale(effect.localScale);
  shown->SetActive(true);
  // OnDisable destroys it, whether or not its time has run out.
  objectToDestroyWhenDisable.push_back(shown);
  // Without a duration it stays for as long as the foe is on the field.
  if (effect.duration <= 0) co_return;
  co_await Delay(effect.duration);
  // OnDisable may have destroyed it during the wait.
  if (shown) shown->SetActive(false);
}

void EnemyBehaviour::OnUpdate() {
  // There is no state machine before the first set-up.
  if (stateMachine && GameManager::Instance().CanUpdate()) stateMachine->Update();
  if (isBoss && !showHealth) KeepBarInSight();
}

void EnemyBehaviour::KeepBarInSight() {
  const Vec3 feet = Owner().Position();
  Vec3 place = CharacterSpineSO()->hpBarLocalPosition;
  const float left = feet.x + place.x + bossBarRoom.x;
  const float ceiling = FieldCover::CeilingOver(left, left + bossBarRoom.width) - feet.y;
  place.y = std::max(std::min(place.y, ceiling - bossBarRoom.Top()), Chest().y);
  hpBar->Owner().SetLocalPosition(place);
}

// The kill is counted at once, even if the death shows later. Attack and state machine stop before
// the wait too, so a foe that is already dead neither strikes nor walks until its fall is seen.
void EnemyBehaviour::Die(float delayDuration) {
  for (const auto counter : {E_Requirement::MonsterKillCount, E_Requirement::MonsterKill})
    RequirementItemSO::Get(counter)->LogValue(1);
  StopAttack();
  stateMachine->SetStop();
  DieLater(delayDuration).Forget();
}

Task<> EnemyBehaviour::DieLater(float delayDuration) {
  if (delayDuration > 0) co_await Delay(delayDuration);
  spineController->SetActionOrder("Dead", true, -1, 0, "", nullptr);
  co_await NextFrame();
  hpBar->Owner().SetActive(false);
  if (isCriticalDead)
    if (const auto background = Battle().Background()) background->RemoveExtra(Owner());
  // From now on ShowHit leaves out the "Damage" trigger, which would cut into the death.
  nowDeadOn = true;
  // The animator's death takes one second at speed 1, so the speed is the inverse of the duration.
  // A "Dead" action of 0.5 seconds is stretched to 0.8, at speed 1.25; one of 2 seconds runs at
  // 0.5.
  const float duration = std::max(spineController->GetActionDurationTime("Dead"), shortestDeath);
  ani->speed = 1 / duration;
  ani->SetTrigger(isCriticalDead ? "DeathCri" : "Death");
  // Whatever becomes of it there, the body does not stay.
  Guard([&] { onDead(*this); }, [&] { return onDead.Describe(); });
  // The two waits add up to the whole duration: of 0.8 seconds, 0.52 pass before the puff and 0.28
  // after it.
  co_await Delay(duration * puffTime);
  for (int i = 0; i < (isBoss ? bossPuffs : 1); ++i)
    Battle().EffectSpawner()->SpawnItem(
        "DeathPuff", BodyAsSeen() + Vec3(Random::InDisc() * (isBoss ? bossCloudRadius : 0)));
  co_await Delay(duration * (1 - puffTime));
  Release();
}

void EnemyBehaviour::ReleaseForLiving() {
  // A dying one is released by DieLater, at the end of its death.
  if (!IsDead()) Release();
}

void EnemyBehaviour::OnDisable() {
  PoolableItem::OnDisable();
  StopAttack();
  if (goKnockBack) goKnockBack->SetActive(false);
  // The list is emptied before the first Destroy, so nothing that this sets off can change it
  // during the loop.
  for (const auto& object : std::exchange(objectToDestroyWhenDisable, {}))
    if (object) object->Destroy();
}

// --- Where it is, and what it does ---

float EnemyBehaviour::XPos() const {
  constexpr float outOfReach = 10;
  // What it stands back is taken off again, so it fights from where it would be without a crowd.
  // At x = 5 with an interpolation of 0.4 and 1 unit back it counts as 4.4, and as 14.4 while it
  // is thrown.
  return Owner().Position().x + xPosInterpolation - standsBack +
         (statusEffects->IsThrown() ? outOfReach : 0);
}

// Moves the body and standsBack by the same step, so XPos() and with it the fight stay as they
// were. In a crowd xPosForRandom is added because GetAttackDistance has let the foe stop just that
// much nearer: one with 0.3 came 0.3 too close, and goes back by as much.
void EnemyBehaviour::StandBack(float way, bool isInCrowd) {
  // Whoever strikes finishes that first.
  const ActionOrder* action = spineController->GetNowAction();
  const bool isWalking = action && action->name == "Move";
  if (!isWalking && (!action || action->name != "Idle")) return;

  // A ragged line would bring a crowd together again.
  const float left = way + (isInCrowd ? xPosForRandom : 0) - standsBack;
  const bool isOnItsWay = stateMachine->nowBehaviourType == CharacterStateType::Move;
  // Stays 0 for the helpless, who then keep their place and what they have stood back so far.
  float most = 0;
  // Less than leastStep does not start a walk, but a walk once begun goes on to its end; otherwise
  // it would stop 0.15 short.
  if (!statusEffects->IsHelpless() && (isOnItsWay || isStepping || std::abs(left) > leastStep))
    most = std::clamp(moveInfo->moveSpeed, stepSpeed.x, stepSpeed.y) *
           static_cast<float>(Time::Delta());
  const float step = std::clamp(left, -most, most);
  // The clamp hands back left itself once it is within reach, so the exact comparison tells that
  // it has arrived. At 2 units a second and 0.02 seconds a frame, a way of 0.2 takes five steps of
  // 0.04.
  isStepping = most > 0 && step != left;
  standsBack += step;
  Vec3 position = Owner().LocalPosition();
  position.x += step;
  Owner().SetLocalPosition(position);
  // The action changes only when walking starts or ends, and not while the state machine is in its
  // own Move.
  if (isWalking != isStepping && !isOnItsWay)
    spineController->SetActionOrder(isStepping ? "Move" : "Idle", true,
                                    SpineController::ownTimeScale, -1, "", nullptr);
}

// With a range of 2, a foe whose xPosForRandom is 0.3 stops when its XPos() is 1.7 from the
// hero's, and one with -0.3 at 2.3.
float EnemyBehaviour::GetAttackDistance() const {
  return XPos() + xPosForRandom - McBehaviour::mcForTarget->XPos();
}

bool EnemyBehaviour::CanMove() {
  // At exactly the range both this and CanAttack hold, so there is no distance at which a foe can
  // do neither.
  return moveInfo->resumeMoveTime <= Time::Game() && GetAttackDistance() >= attackInfo.attackRange;
}

void EnemyBehaviour::Move() {
  const auto buff = Battle().BattleBuff();
  // moveSpeed itself stays untouched, so the foe is back at full speed as soon as the buff ends.
  const float speed = moveInfo->moveSpeed * (buff && buff->isSlow() ? buffSlowness : 1);
  Vec3 position = Owner().LocalPosition();
  position.x -= speed * static_cast<float>(Time::Delta());
  Owner().SetLocalPosition(position);
}

double EnemyBehaviour::resumeActionTime() const { return stateMachine->resumeActionTime; }

bool EnemyBehaviour::CanAttack() {
  return stateMachine->resumeActionTime <= Time::Game() &&
         GetAttackDistance() <= attackInfo.attackRange;
}

// Replaces both moments instead of adding to them: a shorter hold ends a longer one early.
void EnemyBehaviour::Hold(double untilAttack, double untilMove) {
  stateMachine->resumeActionTime = untilAttack;
  moveInfo->resumeMoveTime = untilMove;
}

void EnemyBehaviour::Stagger(double seconds) {
  StopAttack();
  stateMachine->ChangeState(CharacterStateType::Idle, true, 0);
  // Comes after the change of state, so that these times stand whatever that does to them.
  Hold(Time::Game() + seconds, Time::Game() + seconds);
}

std::shared_ptr<ActionInfo> EnemyBehaviour::GetAttackActionInfo(const AttackOrderInfo& attack) {
  const ActionOrder& action = *attack.actionOrder;
  auto hit = std::make_shared<ActionInfo>(this, 0, 1, action.hitEffectName);
  hit->Target = McBehaviour::mcForTarget;
  hit->Damage = enemyInfo.atk;
  hit->CriticalRate = enemyInfo.criticalRate;
  hit->CriticalDamage = enemyInfo.criticalDamage;
  hit->Accuracy = enemyInfo.accurary;
  hit->Attribute = enemyInfo.attributeType;
  // The blow counts when the animation reaches it, not when it begins.
  hit->DelayDuration = attack.hitTime;
  if (isBoss && GameConfig::Instance()->isBossKnockBackOn) {
    const auto knock = std::make_shared<KnockBackInfo>();
    knock->SetForBoss();
    hit->AddStatusEffect(knock);
  }
  return hit;
}

void EnemyBehaviour::Attack() {
  const AttackOrderInfo* attack =
      attackOrganizer->GetNowActionOrder(DamegeEffectType::Normal, false);
  if (!attack) return;
  const auto hit = GetAttackActionInfo(*attack);
  const ActionOrder& action = *attack->actionOrder;
  const double now = Time::Game();
  // attackSpeed is a pause in seconds, so a greater value means fewer blows. Must come before
  // ChangeState below, which is given the new moment.
  Hold(now + attackInfo.attackSpeed, now + attackInfo.attackSpeed);
  attackInfo.lastUseTime = now;
  spineController->SetActionOrder(action.name, false, attack->timeScale, attack->hitTime, "Idle",
                                  nullptr);
  stateMachine->ChangeState(CharacterStateType::Attack, true, resumeActionTime());
  ctsForAttack.Renew();

  if (action.hasProjectile) {
    // Shoot waits for hitTime itself and the projectile delivers the hit on arrival, so a delay
    // left in it would count twice.
    hit->DelayDuration = 0;
    // An entry without an action name goes with every action. Several that match share this one
    // hit, and each delivers it.
    for (const EffectProjectileInfo& one : CharacterSpineSO()->effectProjectile)
      if (one.actionOrderName.empty() || one.actionOrderName == action.name)
        Shoot(one, hit, attack->hitTime, ctsForAttack).Forget();
    return;
  }
  if (isBoss) ShakeCamera(attack->hitTime, ctsForAttack).Forget();
  // The hero gets the hit right away with hitTime as its delay; only the shake waits here.
  hit->Target->UnderAttack(hit);
}

Task<> EnemyBehaviour::ShakeCamera(float hitTime, CancelSource cancel) {
  co_await Delay(hitTime, cancel);
  if (const auto camera = CameraShakeBehaviour::Instance())
    camera->PlayShake("CameraShakeForBossAttack");
}

Task<> EnemyBehaviour::Shoot(const EffectProjectileInfo& info, std::shared_ptr<ActionInfo> hit,
                             float hitTime, CancelSource cancel) {
  co_await Delay(hitTime, cancel);
  // Read after the wait, so a local start is where the foe stands at the shot and not where it
  // began to draw.
  const Vec3 start = info.isLocalPosition ? Owner().Position() + info.position : info.position;
  const auto projectile =
      Battle().ProjectileSpawner()->SpawnItem(info.name, start).As<EffectProjectile>();
  if (!projectile) {
    Log::Error(CharacterSpineSO()->Name() + " has no projectile \"" + info.name + "\"");
    co_return;
  }
  projectile->Owner().SetLocalScale(info.localScale);
  // The end is fixed at the shot and does not follow the hero. The hit counts on arrival, wherever
  // he is by then.
  const Vec3 end =
      hit->Target->transform().Position() + heroChest + Vec3(Random::InDisc() * aimRadius);
  // It flies on when its shooter falls.
  projectile->SetAndMoveWithSpeed(start, end, info.height, info.speed,
                                  {projectile.Get(), [hit](EffectProjectile& self) {
                                     // The callback has its own share of the hit and is bound to
                                     // the projectile, so neither needs the shooter. The target is
                                     // asked for again, since it may have gone during the flight.
                                     self.Release();
                                     if (hit->Target) hit->Target->UnderAttack(hit);
                                   }});
}

// --- What befalls it ---

void EnemyBehaviour::UnderAttack(const std::shared_ptr<ActionInfo>& hit) {
  const auto buff = Battle().BattleBuff();
  // While the buff is on, each normal attack throws back, unless it does so already. The effect
  // has to be on the hit before TakeDamage, which looks for it to choose the kind of death.
  if (buff && buff->isActive() && buff->isKnockBack() && !hit->IsSkill &&
      !Carries(*hit, StatusEffectType::KnockBack)) {
    const auto knock = std::make_shared<KnockBackInfo>();
    knock->SetForDefault(GameConfig::Instance()->knockBackGorillaX);
    hit->AddStatusEffect(knock);
  }
  TakeDamage(hit);
}

bool EnemyBehaviour::IsIgnoreCheat(const ActionInfo& hit) {
  // A hit that nobody dealt is never ignored.
  if (!hit.Attacker) return false;
  if (hit.AttackerId() == "Mc")
    return hit.IsSkill ? Cheats().ignoreMcSkill() : Cheats().ignoreMcNormalAttack();
  switch (hit.Attacker->CharacterType()) {
    case ::CharacterType::Colleague:
      return Cheats().ignoreColleague();
    case ::CharacterType::SpiritStone:
      return Cheats().ignoreSpiritStone();
    default:
      return false;
  }
}

void EnemyBehaviour::TakeDamage(const std::shared_ptr<ActionInfo>& hit) {
  if (!hit->IsMine()) return Log::Error("\"" + Owner().Name() + "\" was struck by another foe");
  if (IsDead() || IsIgnoreCheat(*hit)) return;
  if (!hit->Lands(enemyInfo.evasion)) return SpawnMiss(hit->DelayDuration).Forget();

  // DamageOf changes the hit through its Set calls, so it runs once and before the hit is passed
  // on to the health.
  const double damage = DamageOf(*hit);
  const double left = healthInfo->nowHealthPower - damage;
  hit->IsCheatRevive = Cheats().autoRevive() && left <= 0;
  // Set before the health changes, as that may lead to Die. Each hit that lands sets it anew, so
  // the last one decides how the foe falls.
  isCriticalDead = !isBoss && Carries(*hit, StatusEffectType::KnockBack);
  healthInfo->SetHealthPower(hit, Cheats().onePunch() ? 0 : left, hit->DelayDuration);
  // The dead take no status effects.
  if (IsDead()) return;
  for (const auto& effect : hit->EffectInfos)
    // A burn comes with whichever hit carries it, all else with the first of an attack.
    if (hit->IsFirstAttackInMultiAttack() || effect->Type() == StatusEffectType::Burn)
      statusEffects->Add(effect, hit->DelayDuration);
}

double EnemyBehaviour::DamageOf(ActionInfo& hit) const {
  // -1 stands for no forced damage. A forced one skips every factor as well as the rounding.
  if (Cheats().isForceDamage() && Cheats().myForceDamage != -1) return Cheats().myForceDamage;
  const double damage =
      hit.FinalDamage() * hit.AttackMultiple * hit.SkillCoefficient *
      hit.SetCritical(enemyInfo.criticalRateResistance, enemyInfo.criticalDamageResistance) *
      hit.SetElemantalMatchup(enemyInfo.attributeType) *
      hit.KeptShare(enemyInfo.ResistanceTo(hit.Attribute) + enemyInfo.defence);
  // Whole numbers, and at least 1: 12.9 becomes 12, and 0.4 still costs 1.
  return std::max(std::trunc(damage), 1.0);
}

Task<> EnemyBehaviour::OnHealthPowerChanged(std::shared_ptr<ActionInfo> hit, double,
                                            double changeAmount, float delayDuration) {
  if (delayDuration > 0) co_await Delay(delayDuration);
  // The health was changed when the hit came, and its share is read only now. With two hits on
  // their way, the bar shows both as soon as the first one lands.
  hpBar->SetHpBar(healthInfo->NowHealthPowerRate());
  showHealth(std::max(healthInfo->NowHealthPowerRate(), 0.f));
  // Healing, or a change without a hit, moves the bars but shows no blow.
  if (changeAmount >= 0 || !hit) co_return;
  spineController->PlaySound(CharacterSoundType::Damaged, nullptr);
  // The change is negative for damage: -12 is shown as 12.
  ShowHit(*hit, -changeAmount);
}

void EnemyBehaviour::ShowHit(const ActionInfo& hit, double amount) {
  if (flash) flash->Flash();
  Battle().HpEffectSpawner()->SpawnItem(amount, NumberPosition(), hit);
  // A hit without an attacker counts as the hero's. Only his plain hits make the foe flinch; those
  // with effects and those of his helpers do not.
  const bool isHero = !hit.Attacker || hit.Attacker->CharacterType() == ::CharacterType::Mc;
  if (isHero && hit.EffectInfos.empty() && !nowDeadOn) ani->SetTrigger("Damage");
  if (hit.DamageEffectName.empty()) return;
  const auto& cs = *CharacterSpineSO();
  const float radius =
      cs.isRandomDamagePosition ? cs.randomDamagePositionRaidus : hit.RandomDamageEffectRadius;
  Battle().EffectSpawner()->SpawnItem(
      hit.DamageEffectName, Owner().Position() + Chest() + Vec3(Random::InDisc() * radius));
}

Task<> EnemyBehaviour::SpawnMiss(float delayDuration) {
  if (delayDuration > 0) co_await Delay(delayDuration);
  Battle().HpEffectSpawner()->SpawnMiss(NumberPosition());
}

// Scattered at random, so that the numbers of quick hits do not cover each other.
Vec3 EnemyBehaviour::NumberPosition() const {
  return Owner().Position() + CharacterSpineSO()->damageTextEffectLocalPosition +
         Random::InBall() * GameConfig::Instance()->damageEffectRandomRadius;
}

Vec3 EnemyBehaviour::Chest() const {
  constexpr float least = 0.5f, ofHeight = 0.35f;
  // About a third of the way up to the bar, but no lower than 0.5: a bar at 2 gives 0.7, one at 1
  // would give 0.35 and gets 0.5.
  return {0, std::max(CharacterSpineSO()->hpBarLocalPosition.y * ofHeight, least)};
}

// Follows the bone and not the object's position, because the death animation may carry the figure
// away from its feet. The bone's origin is in drawing units and is brought to world units before
// the figure's own transform applies.
Vec3 EnemyBehaviour::BodyAsSeen() const {
  const auto figure = spineController->GetSkeleton();
  const char* middle = figure->data->FindBone("hips") >= 0 ? "hips" : "body";
  return figure->Owner().Transform() *
         (figure->BoneTransform(middle) * Vec2() * (1 / Renderer::unitsPerWorldUnit));
}

void EnemyBehaviour::KnockBack(const KnockBackInfo& knock) { statusEffects->KnockBack(knock); }

// --- What others ask ---

std::shared_ptr<DropActionInfo> EnemyBehaviour::GetDropActionInfo(float dropDelay,
                                                                  bool isGold) const {
  const auto& staging = *Battle().StageSO();
  auto drop = std::make_shared<DropActionInfo>();
  drop->spawnPosition = Owner().Position();
  drop->dropItemName = isGold ? "Gold" : "Ruby";
  drop->isBoss = isBoss;
  drop->dropDelay = dropDelay;
  drop->dropDuration = staging.dropDuration;
  drop->dropPopHeight = staging.dropPopHeight;
  drop->randomDistanceMax = staging.dropMaxDistance;
  drop->hasUI = true;
  drop->dropMoveSpeedForUI = staging.dropMoveSpeedForUI;
  drop->dropMoveDelay = staging.dropMoveDelay;
  // Added to this drop's own values, so the stage's stay as they are: a delay of 0.5 seconds there
  // becomes 2.5 for a boss.
  if (isBoss) {
    drop->randomDistanceMax.x += bossDropWidth;
    drop->dropMoveDelay += bossDropRest;
  }
  return drop;
}
