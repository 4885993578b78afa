/*
 * Runs the hero's life in one battle: creation, setup, the frame loop, the reset between stages,
 * the walk off after a victory, and cleanup. What depends on his form goes through NowMode, and
 * what is seen goes through the body in nowTransition, so both must match before anything is
 * played. OnCreate only prepares him; Set gives him his health and his human form and has to come
 * before he can act. Tasks that wait hang on ctsForLife and end with him.
 */
#include "characters/hero/McBehaviour.h"

#include "battle/effects/HpBarHehavior.h"
#include "battle/field/BackgroundBehaviour.h"
#include "battle/field/FieldSortingOrderSetter.h"
#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemyBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/HealthInfo.h"
#include "battle/spawners/CharacterSpawner.h"
#include "battle/stages/BaseBattle.h"
#include "characters/allies/ColleagueBehaviour.h"
#include "characters/allies/PetBehaviour.h"
#include "characters/animation/SpineController.h"
#include "characters/animation/SpineSortingController.h"
#include "characters/animation/Wardrobe.h"
#include "characters/forms/McTransitionBehaviour.h"
#include "characters/hero/McHumanMode.h"
#include "characters/hero/McSkillModel.h"
#include "characters/hero/TransitionSkillBehaviour.h"
#include "characters/summons/SummonBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "engine/field/FieldGroup.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/Tween.h"
#include "game/cheats/CheatSO.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/parts/SavedPart.h"
#include "game/stats/StatusConnector.h"
#include "progression/treasures/TreasureModel.h"

COMPONENT(McBehaviour)

using Tandrel::GameManager;

namespace {

const std::string attackerId = "Mc";
constexpr float regenerationInterval = 1;

// The camera looks ahead while the nearest foe is farther away than this.
constexpr float farFoeX = 4;
constexpr float fieldEnd = 999;

// How the party leaves after a victory, in seconds and world units.
constexpr double pauseBeforeWalk = 0.9;
// WalkOff takes over from a beast this long before its endTime.
constexpr double strikeRest = 0.1;
const Vec3 walkOff{10, 0};
constexpr double heroWalk = 3;
constexpr double petWalk = 3.4;
constexpr double colleagueWalk = 2.5;

void WalkAway(const Component& unit, double seconds) {
  Tween::Move(unit, unit.Owner().Position() + walkOff, seconds).Ease(Ease::Linear);
}

}  // namespace

// --- His life ---

void McBehaviour::OnCreate() {
  mc = this;
  mcForTarget = this;
  ctsForLife.Renew();
  // Noted before the bar changes its parent; StandAs puts the bar back here before a figure
  // adjusts it.
  hpBarPosition = hpBar->Owner().LocalPosition();
  // A sibling of his, not a child, so OnUpdate must move it after him and OnDestroy must remove
  // it.
  barStand = &SceneObject::Create("HeroBar", Owner().Parent());
  barStand->Add<FieldGroup>().sortingLayer = "FieldFront";
  hpBar->Owner().SetParent(barStand.Get());
  // Something for HealthInfo() to refer to until Set brings the real one.
  healthInfo = std::make_shared<class HealthInfo>(0);
  GameManager::Instance().cheat->onBattleCheat += {this, &McBehaviour::Cheat};
  mcSkill = GameManager::Instance().mcSkillModel;
  mcSkill->SetUseSkillAction(
      {this, [](McBehaviour& self, const std::string& skillName) { self.UseSkill(skillName); }});
}

void McBehaviour::Set(Callback<bool()> isOn) {
  using enum FinalStatusType;
  mcSkill->OnStartBattle();
  isGameOn = std::move(isOn);
  healthInfo = std::make_shared<class HealthInfo>(StatusConnector::GetValue(HealthPower));
  // The handlers belong to this new object; those of an earlier one do not carry over, so they are
  // added at each setup.
  healthInfo->onDead += {this, &McBehaviour::Die};
  healthInfo->onNowHealthPowerChanged += {this, &McBehaviour::OnHealthPowerChanged};
  healthPowerRegenerator.Set(healthInfo, regenerationInterval);
  // Old modes go, so that ChangeMode below makes the human one anew.
  modes.Clear();
  SetNowCostume();
  // Forced, because his name is already empty at the start and an unforced change to the same name
  // does nothing.
  ChangeMode("", true);
  StatusConnector& stats = *StatusConnector::Instance();
  stats.Lend([&] { TreasureModel::SetStatus(SavedPart::Whole(), stats); });
}

void McBehaviour::SetNowCostume() {
  // His own body wears it, though he may be a beast just now.
  const auto& body = GetTransitionSkillBehaviour("")->spineController;
  const ActionOrder* action = body->GetNowAction();
  // The name is copied before he is dressed and set up again, so that the action can be started
  // anew afterwards.
  const std::string actionName = action ? action->name : "";
  Wardrobe::DressAsHero(*body);
  body->Set(this);
  // Whatever he does, he goes on with it.
  if (!actionName.empty())
    body->SetActionOrder(actionName, false, SpineController::ownTimeScale, -1, "", nullptr);
  // During Set there is no human mode yet, and this is skipped.
  if (const auto* mode = modes.Find("")) dynamic_cast<McHumanMode&>(**mode).SetCostume();
}

void McBehaviour::OnUpdate() {
  // Comes before the checks, so the bar stays with him even while the battle is halted.
  barStand->SetPosition(Owner().Position());
  if (!GameManager::Instance().CanUpdate() || !isGameOn()) return;
  NowMode().Update();
  // Asked after the mode's update, in which he may have died.
  if (!healthInfo->IsDead()) healthPowerRegenerator.OnUpdate();
}

void McBehaviour::OnDisable() {
  // The list is emptied first, so whatever the destruction sets off does not change it under the
  // loop.
  for (const auto& object : std::exchange(objectToDestroyWhenDisable, {}))
    if (object) object->Destroy();
}

void McBehaviour::OnDestroy() {
  for (const auto& cancel : {ctsForLife, ctsForKnockBack, ctsForSlow}) cancel.Cancel();
  // The modes' delayed tasks, such as a wolf's bite, hang on sources of their own and must be
  // ended too.
  for (const auto& [name, mode] : modes) mode->ctsForDisable.Cancel();
  if (mcSkill) mcSkill->StopGlobalCool();
  if (barStand) barStand->Destroy();
  // When the whole program closes, summons and treasure effects are left as they are.
  if (Scenes::IsQuitting()) return;
  ReleaseSummons();
  EndTreasureEffects();
}

void McBehaviour::ReleaseSummons() {
  for (const auto& summon : std::exchange(summons, {}))
    if (summon) summon->Release();
}

void McBehaviour::ResetCharacter(bool isCooltimeReset) {
  isEndBattle = false;
  if (!healthInfo->IsFullHealth()) Heal(1);
  hpBar->Owner().SetActive(true);
  if (const auto order = Owner().Find<FieldSortingOrderSetter>()) order->Advance(0);
  ReleaseSummons();
  // Forced, so that even a hero who is human already leaves and enters his mode afresh; a beast
  // that strikes for him is dropped as well.
  ChangeMode("", true);
  if (isCooltimeReset) SetCooltimeEnd();
}

// --- A battle that is won ---

void McBehaviour::EndBattle(float moveDelay) {
  // Set first: from now on EndTransitionSkill starts no further form, and a Transform that is
  // waiting gives up.
  isEndBattle = true;
  SetSlowForTransition(0);
  // While a beast strikes, the pose is put off; WalkOff makes up for it.
  if (!mcTransitions) StrikePose();
  WalkOff(moveDelay).Forget();
}

void McBehaviour::StrikePose() {
  // Comes before the animation, which plays on whichever body is current.
  ChangeMode("", false);
  Play("Victory");
}

Task<> McBehaviour::WalkOff(float moveDelay) {
  co_await Delay(pauseBeforeWalk, ctsForLife);
  // The beast may finish its blow: with an endTime of 20 this goes on after 19.9, or earlier if
  // the beast has already gone.
  co_await WaitUntil(
      [&] { return !mcTransitions || Time::Game() > mcTransitions->endTime - strikeRest; },
      ctsForLife);
  if (mcTransitions) {
    // Removes the beast, shows the hero again and lifts his long lock, without which the wait for
    // resumeActionTime below would last far too long.
    DropStrike();
    StrikePose();
  }
  // Those who stay get no OnEndBattle call.
  if (moveDelay <= 0) co_return;
  co_await WaitUntil([&] { return Time::Game() > NowMode().resumeActionTime; }, ctsForLife);
  Play("Move");

  ReleaseSummons();
  if (const auto party = GameManager::Instance().CharacterSpawner()) {
    if (const auto& pet = party->pet) {
      pet->SetCharacterAni(true);
      WalkAway(*pet, petWalk);
    }
    if (const auto& colleague = party->colleague) {
      colleague->SetAni();
      WalkAway(*colleague, colleagueWalk);
    }
  }
  WalkAway(*this, heroWalk);
  // Runs beside the walks and does not wait for them: with a delay of 2 the battle is told while
  // the hero still has a second to go.
  co_await Delay(moveDelay, ctsForLife);
  // Out of sight, he is not heard either.
  SpineController()->StopLoopSoundAll();
  OnEndBattle();
}

// --- How he looks ---

void McBehaviour::Play(const char* action, bool isIgnoreWhenRepeat) {
  SpineController()->SetActionOrder(action, isIgnoreWhenRepeat, SpineController::ownTimeScale, -1,
                                    "", nullptr);
}

void McBehaviour::SetCharacterAnimation(CharacterStateType type, std::string action) {
  using enum CharacterStateType;
  // Dropped, not put off: whoever wants the run must ask again later, as McWolfMode::GoOn does.
  if (type == CharacterStateType::Move && Time::Game() < timeToNoMoveAni) return;
  if (type == Skill && !isHuman())
    return Log::Error("only the human hero casts skills, not " + nowSkillName);
  // Death is shown by the human body, so he changes back before the animation's name is looked up
  // in his mode.
  if (type == Dead && !isHuman()) ChangeMode("", true);
  if (action.empty()) action = NowMode().GetSpineActionOrderName(type);
  Play(action.c_str());
}

void McBehaviour::SetMove(bool isMove) {
  // A beast is not told to run from here, but it is told to stop. A repeated call does not start
  // the animation over.
  if (nowTransition && (isHuman() || !isMove)) Play(isMove ? "Move" : "Idle", true);
}

void McBehaviour::AddMyPosition(float x, float y) { SetPosition(Owner().Position() + Vec3(x, y)); }

void McBehaviour::OnBackgroundMoveEnter() {
  const auto foe = GameManager::Instance().EnemySpawner()->GetFirstEnemy(fieldEnd, false);
  // At exactly 4 neither this nor the exit changes anything, and with no foe the view stays as it
  // is.
  if (!isLookingAhead && foe && foe->XPos() > farFoeX) LookAhead(true);
}

void McBehaviour::OnBackgroundMoveExit() {
  const auto foe = GameManager::Instance().EnemySpawner()->GetFirstEnemy(fieldEnd, false);
  if (isLookingAhead && foe && foe->XPos() < farFoeX) LookAhead(false);
}

void McBehaviour::LookAhead(bool isAhead) {
  // Noted even when there is no camera, so the two callers still see a change.
  isLookingAhead = isAhead;
  const auto camera = GameManager::Instance().nowBattle->MainCameraBehaviour();
  if (!camera) return;
  camera->SetMcMoveOrthographicSize(isAhead);
  camera->SetMainCamTargetPositionToMove(isAhead);
}

void McBehaviour::EnemySpineSorting(bool isFrontOfBlackScreen) {
  // The black screen is switched even if there is no spawner to ask for foes.
  const auto battle = GameManager::Instance().nowBattle.As<BaseBattle>();
  if (battle && battle->blackScreen) battle->blackScreen->SetActive(isFrontOfBlackScreen);
  const auto foes = GameManager::Instance().EnemySpawner();
  if (!foes) return;
  for (const auto& foe : foes->enemyInBattle) {
    SceneObject& figure = foe->SpineController()->Owner();
    const auto sorting = figure.Find<SpineSortingController>();
    // The component itself marks a lifted foe, so a second call with the same value adds nothing
    // twice.
    if (isFrontOfBlackScreen && !sorting)
      figure.Add<SpineSortingController>();
    else if (!isFrontOfBlackScreen && sorting)
      sorting->Stop();
  }
}

// --- As other units see him ---

float McBehaviour::XPos() const { return Owner().Position().x; }
const std::string& McBehaviour::AttackerId() const { return attackerId; }
void McBehaviour::Attack() { NowMode().Attack(); }
// Belongs to the current mode: after a change of form this gives another object, so do not keep
// the reference.
const std::shared_ptr<MoveInfo>& McBehaviour::MoveInfo() const { return NowMode().moveInfo; }

void McBehaviour::Move() {
  auto& run = *NowMode().mcMoveInfo;
  const float speed = run.NowMoveSpeed();
  // He stays in place and the field slides left under him by speed times the frame's game time.
  GameManager::Instance().Background()->TranslateX(-speed * static_cast<float>(Time::Delta()),
                                                   false);
  // His feet keep up with the ground.
  const ActionOrder* action = SpineController()->GetNowAction();
  // At a present speed of 2 and a base speed of 4, an action with a default scale of 1 plays at
  // 0.5.
  if (action && action->name == "Move")
    SpineController()->GetSkeleton()->timeScale = action->defaultTimeScale * speed / run.moveSpeed;
}

void McBehaviour::SetSkillList(std::vector<std::string> list) {
  mcSkill->SetSkillList(std::move(list));
}

// Needs a body, which is there after the first ChangeMode.
Ref<SpineController> McBehaviour::SpineController() const { return nowTransition->spineController; }
Ref<CharacterSpineSO> McBehaviour::CharacterSpineSO() const {
  return SpineController()->GetCharacterSpineSO();
}
