/*
 * Switches the hero between his own shape, lasting forms and a beast that strikes once in his
 * place. Transform plays the change in slowed time, then goes to ChangeMode for a form or to
 * BeginStrike for a beast; both ways come back through EndTransitionSkill, which chains the next
 * skill or makes him human. A form replaces both the mode and the body, whereas during a strike
 * the human mode stays current, locked and transparent. That is why nowTransitionName and
 * nowSkillName can differ.
 */
#include <algorithm>
#include <stdexcept>

#include "battle/effects/HpBarHehavior.h"
#include "battle/effects/HpEffectSpawner.h"
#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/HealthInfo.h"
#include "battle/pools/EffectSpawner.h"
#include "battle/spawners/CharacterSpawner.h"
#include "battle/units/AttackInfo.h"
#include "characters/animation/SpineController.h"
#include "characters/animation/SpineUnscaledTime.h"
#include "characters/forms/KangarooMode.h"
#include "characters/forms/McTransitionBehaviour.h"
#include "characters/forms/McTransitionMode.h"
#include "characters/forms/McWolfMode.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McHumanMode.h"
#include "characters/hero/McSkillModel.h"
#include "characters/hero/SkillDataSO.h"
#include "characters/hero/TransitionSkillBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"

using Tandrel::GameManager;

namespace {

// One second of game time then takes 100 real seconds.
constexpr double slowTimeScale = 0.01;
// While a beast strikes in his place: until that gives the fight back.
constexpr double strikeLock = 999;
const Vec3 outOfSight{0, 100, 0};
// A foe who is nearer than this calls for the next form at once.
constexpr float nextFormX = 10;

}  // namespace

// --- Which form he has ---

McMode& McBehaviour::NowMode() const {
  // Goes by nowTransitionName, so during a strike it gives the human mode. Before Set there is
  // none, and it throws.
  if (const auto* mode = modes.Find(nowTransitionName)) return **mode;
  throw std::logic_error("the hero has no form");
}
const AttackInfo& McBehaviour::AttackInfo() const { return *NowMode().attackInfo; }

std::shared_ptr<McMode> McBehaviour::Create(const std::string& skillName) {
  const auto body = GetTransitionSkillBehaviour(skillName);
  if (!body) return nullptr;
  std::shared_ptr<McMode> mode;
  const auto make = [&]<class Mode>() {
    mode = Make<Mode>(*this, skillName, body->spineController, *mcSkill);
  };
  if (skillName.empty())
    make.operator()<McHumanMode>();
  else if (skillName == "Transition_Wolf")
    make.operator()<McWolfMode>();
  else if (skillName == "Transition_Kangaroo")
    make.operator()<KangarooMode>();
  else
    make.operator()<McTransitionMode>();
  // Called on the finished object, before ChangeMode stores it and enters it.
  mode->Set();
  return mode;
}

void McBehaviour::ChangeMode(const std::string& skillName, bool isForce) {
  // Returns before DropStrike, so a beast that strikes for the human hero survives an unforced
  // change to "".
  if (!isForce && skillName == nowTransitionName) return;
  DropStrike();
  if (!modes.Contains(skillName)) {
    auto made = Create(skillName);
    // He keeps the form that he has, but a striking beast is gone by now.
    if (!made) return Log::Error("the hero has no form \"" + skillName + "\"");
    modes[skillName] = std::move(made);
  }
  const auto next = *modes.Find(skillName);
  const auto* known = modes.Find(nowTransitionName);
  // A forced change to the same form finds that form itself here, which is then left and entered
  // again. The copies keep both modes alive throughout.
  const auto previous = known ? *known : nullptr;
  if (previous) previous->Exit(*next);
  if (nowTransition) nowTransition->Owner().SetActive(false);
  nowTransition = GetTransitionSkillBehaviour(skillName);
  // It may have been thrown back when it was last seen.
  nowTransition->Owner().SetLocalRotation({});
  nowTransition->Owner().SetActive(true);
  // Both names must be set before Enter and StandAs, since NowMode and isHuman read them.
  nowSkillName = nowTransitionName = skillName;
  next->Enter(previous.get());
  StandAs(*SpineController());
  next->ChangeState(CharacterStateType::Idle, 0, true);
  if (const auto party = GameManager::Instance().CharacterSpawner()) party->SetPetUp(!isHuman());
}

Ref<TransitionSkillBehaviour> McBehaviour::GetTransitionSkillBehaviour(
    const std::string& skillName) {
  auto& bodies = transitionModeSkillBehaviours;
  const auto known = std::ranges::find(
      bodies, skillName, [](const auto& body) -> const auto& { return body->skillName; });
  // A body is made once and then kept inactive between uses; a later call finds it by the name
  // given below.
  if (known != bodies.end()) return *known;

  const auto asset = mcSkill->GetSkillDataAsset(skillName);
  if (!asset) return Log::Error("form \"" + skillName + "\" has no template"), nullptr;
  // Stays inactive until ChangeMode shows it, so asking for a body does not make it visible.
  SceneObject& object = asset->prefab.MakeInactive(&Owner());
  const Ref<TransitionSkillBehaviour> body = object.Find<TransitionSkillBehaviour>();
  if (!body) {
    object.Destroy();
    return Log::Error("the template of form \"" + skillName + "\" has no TransitionSkillBehaviour"),
           nullptr;
  }
  object.SetLocalPosition({});
  body->skillName = skillName;
  body->spineController->SetAsset(asset->spineAsset);
  body->spineController->Set(this);
  bodies.push_back(body);
  return body;
}

void McBehaviour::SetTransparent(bool isOn) { SpineController()->SetTransparent(isOn); }

void McBehaviour::StandAs(class SpineController& figure) {
  // Starts from the same place for any figure, and also brings the bar back from where Transform
  // hid it.
  hpBar->Owner().SetLocalPosition(hpBarPosition);
  figure.ChangeHpBarPos(hpBar->Owner());
  shadow->SetLocalScale(figure.GetCharacterSpineSO()->shadowLocalScale);
  if (const auto camera = GameManager::Instance().nowBattle->MainCameraBehaviour())
    camera->MakeRoomForBeast(!isHuman());
}

// --- How he gets it ---

void McBehaviour::Lock(double seconds) {
  McMode& mode = NowMode();
  // Replaces the times and does not add to them, so 0 lifts a longer lock at once. It concerns the
  // current mode alone: lock and unlock under the same one.
  mode.resumeActionTime = mode.moveInfo->resumeMoveTime = Time::Game() + seconds;
}

Task<> McBehaviour::Transform(std::shared_ptr<McSkillInfo> skill, bool isChained) {
  // A chained change skips the animation, the slowdown and the wait, and goes straight to the next
  // form.
  if (!isChained) {
    isTransforming = true;
    NowMode().StopAttack();
    const float duration = CharacterSpineSO()->FindAction("Transition")->Duration();
    hpBar->Owner().SetLocalPosition(outOfSight);
    // Counted in game time, which hardly moves now: an animation of 2 real seconds uses up about
    // 0.02 of the lock, so Lock(0) below has to end it.
    Lock(duration);
    NowMode().unbeatableTime = Time::Game() + duration;
    SetCharacterAnimation(CharacterStateType::Skill, "Transition");
    const Ref<SpineUnscaledTime> unscaled = &SpineController()->Owner().Add<SpineUnscaledTime>();
    SetSlowForTransition(-1);
    // They would stand still where the beast comes.
    if (const auto numbers = GameManager::Instance().nowBattle->HpEffectSpawner()) numbers->Clear();
    // In real time, as the slowed game time would make it 100 times as long.
    co_await DelayReal(duration, ctsForLife);

    // Under the pause menu he may still give up.
    const auto isLost = [] {
      return GameManager::Instance().nowBattle->GetNowState() == StageStateType::LoseBattle;
    };
    // A battle that is won or lost ends the wait too; otherwise it could last as long as isGameOn
    // says no.
    co_await WaitUntil([&] { return isGameOn() || isEndBattle || isLost(); }, ctsForLife);
    isTransforming = false;
    const bool isTooLate = isEndBattle || isLost() || healthInfo->IsDead();
    // The component may be gone after the waits.
    if (unscaled) unscaled->Stop(false);
    SetSlowForTransition(0);
    Lock(0);
    // No form comes any more, so the foes and his bar have to be put back here.
    if (isTooLate) {
      EnemySpineSorting(false);
      co_return StandAs(*SpineController());
    }
  }
  if (skill->skillType() == SkillType::Transition)
    BeginStrike(skill);
  else
    ChangeMode(skill->skillName(), true);
}

void McBehaviour::BeginStrike(const std::shared_ptr<McSkillInfo>& skill) {
  // From one beast to the next: the first is gone before the other comes.
  ChangeMode("", false);
  // If he was human already, the call above returned early and left the former beast in place.
  DropStrike();
  // Set after DropStrike, which clears it. From here isHuman says no, though the human mode is
  // still current.
  nowSkillName = skill->skillName();
  Lock(strikeLock);
  SetTransparent(true);
  mcTransitions = skill->dataAsset->prefab.Make(&Owner()).Find<McTransitionBehaviour>();
  // The beast is remembered, so a late call from one that was dropped or replaced changes nothing.
  mcTransitions->Set(skill->dataAsset, skill, {this, [beast = mcTransitions](McBehaviour& self) {
                                                 if (beast && self.mcTransitions == beast)
                                                   self.OnStrikeEnd();
                                               }});
}

void McBehaviour::OnStrikeEnd() {
  // Cleared first: the beast ends by itself, and a DropStrike on the way must not destroy it.
  mcTransitions = nullptr;
  SetTransparent(false);
  Lock(0);
  SpineController()->StopLoopSoundAll();
  EndTransitionSkill();
}

void McBehaviour::DropStrike() {
  if (!mcTransitions) return;
  // The pointer is empty before the object goes, so an onEnd that comes during the destruction is
  // ignored.
  std::exchange(mcTransitions, nullptr)->Owner().Destroy();
  nowSkillName.clear();
  SetTransparent(false);
  Lock(0);
}

void McBehaviour::EndTransitionSkill() {
  // nowTransitionName is kept, so the unforced ChangeMode below still does its work after a form
  // and returns early after a strike.
  nowSkillName.clear();
  if (!isEndBattle && !healthInfo->IsDead() && IsAutoSkill()) {
    const auto foe = GameManager::Instance().EnemySpawner()->GetFirstEnemy(nextFormX, false);
    const std::string next = foe ? CheckSkill(foe->XPos(), true) : "";
    // Chained, so the next form comes without another transformation scene.
    if (!next.empty()) return UseSkill(next, true);
  }
  ChangeMode("", false);
  if (!GameManager::Instance().CanUpdate()) return;
  GameManager::Instance().nowBattle->EffectSpawner()->SpawnItem("VeldanReleaseEffect",
                                                                Owner().Position());
  ShowRelease().Forget();
}

Task<> McBehaviour::ShowRelease() {
  co_await NextFrame(ctsForLife);
  // Body and animator are looked up after the wait, as he may have changed once more by then.
  if (const auto& animator = SpineController()->ani) animator->SetTrigger("Release");
  StandAs(*SpineController());
}

// --- Time that almost stands still ---

void McBehaviour::SetSlowForTransition(float duration) {
  // An older timer must not end a newer slowdown: after 2 seconds were asked for and then -1, the
  // first would otherwise restore time too soon.
  ctsForSlow.Cancel();
  // Exactly -1 slows even if he is dead; a positive duration does so only while he lives, and else
  // sets normal time.
  const bool isSlow = duration == -1 || (duration > 0 && !healthInfo->IsDead());
  Time::SetFactor(*this, isSlow ? slowTimeScale : 1);
  if (isSlow && duration > 0) RestoreTime(duration, ctsForSlow.Renew()).Forget();
}

Task<> McBehaviour::RestoreTime(float duration, CancelSource cancel) {
  // Real seconds: at a hundredth of the speed, half a second of game time would last 50.
  co_await DelayReal(duration, cancel);
  Time::SetFactor(*this, 1);
}
