#include "characters/animation/SpineController.h"

#include <algorithm>

#include "battle/field/BackgroundBehaviour.h"
#include "characters/units/UnitInterfaces.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/system/Random.h"
#include "framework/sound/SoundManager.h"
#include "game/root/GameManager.h"

COMPONENT(SpineController)

namespace {

constexpr int overwriteFrames = 2;
const std::string idle = "Idle";
const std::string move = "Move";

// Flows of nobody: what they bring comes, whatever becomes of the unit.

Task<> ShowOnce(Ref<SceneObject> effect, float delay, float duration) {
  if (delay > 0) co_await Delay(delay);
  if (effect) effect->SetActive(true);
  co_await Delay(duration);
  if (effect) effect->Destroy();
}

Task<> PlayOnce(CharacterSoundData sound) {
  if (sound.delay > 0) co_await DelayReal(sound.delay);
  SoundManager::Instance().PlayBattleSfx(sound.fileName);
}

Task<> SetLater(Ref<Skeleton> skeleton, float timeScale) {
  co_await NextFrame();
  if (skeleton) skeleton->timeScale = timeScale;
}

}  // namespace

// --- The figure ---

void SpineController::OnCreate() {
  if (!skeletonAnimation) skeletonAnimation = Owner().Find<Skeleton>();
  if (characterSpineSO) SetAsset(characterSpineSO);
}

void SpineController::SetAsset(Ref<CharacterSpineSO> so) {
  // Effects of one name may look different on the next figure.
  if (characterSpineSO != so) DropEffects();
  overwriteEnd = Time::Frame() + overwriteFrames;
  characterSpineSO = so;
  nowAction = nullptr;
  nowAnimationForceTime = 0;
  afterAction.clear();
  UpdateScale();
  so->Set();
  so->Dress(*skeletonAnimation);
  if (!so->defaultAnimationName.empty())
    skeletonAnimation->SetAnimation(0, so->defaultAnimationName, true);
}

void SpineController::Set(Ref<IEffectContainer> container) {
  if (effectContainer) return;
  effectContainer = std::move(container);
  characterSpineSO->Set();
  UpdateScale();
}

void SpineController::UpdateScale() {
  const float scale = characterSpineSO->defaultScale;
  Owner().SetLocalScale({scale, scale, scale});
}

void SpineController::SetTransparent(bool isTrans) {
  SceneObject& figure = skeletonAnimation->Owner();
  (figure.Parent() ? *figure.Parent() : figure).SetActive(!isTrans);
}

void SpineController::ChangeHpBarPos(SceneObject& bar) {
  const Vec3 position = characterSpineSO->hpBarLocalPosition;
  if (position != Vec3()) bar.SetLocalPosition(position);
}

// --- Actions ---

ActionOrder* SpineController::SetActionOrder(const std::string& actionName, bool isIgnoreWhenRepeat,
                                             float timeScale, float customizedDelay,
                                             const std::string& after,
                                             const SpineAnimationPlusEffect* effect) {
  ActionOrder* action = characterSpineSO->FindAction(actionName);
  if (!action) {
    std::string known;
    for (const ActionOrder& one : characterSpineSO->actionOrderList) known += " " + one.name;
    Log::Error(characterSpineSO->Name() + " has no action \"" + actionName + "\", only" + known);
    return nullptr;
  }
  if (!action->spineAnimation) return action;
  if (isIgnoreWhenRepeat && nowAction && nowAction->name == actionName) return action;

  if (!action->animatorTrigger.empty() && ani) ani->SetTrigger(action->animatorTrigger);
  if (timeScale == ownTimeScale) timeScale = action->defaultTimeScale;
  const double now = Time::Game();
  const bool isBlocked = action->characterStateType == CharacterStateType::Idle && nowAction &&
                         nowAction->name != move && nowAnimationForceTime > now;
  if (!isBlocked) {
    StartAction(*action, timeScale);
    ShowEffects(*action, customizedDelay, effect);
  }
  if (!after.empty()) {
    afterAction = after;
    afterActionTime = now + action->Duration();
  }
  return action;
}

void SpineController::StartAction(ActionOrder& action, float timeScale) {
  const std::string previous = nowAction ? nowAction->name : "";
  if (isDebugging)
    Log::Error(characterSpineSO->Name() + " goes from \"" + previous + "\" to " + action.name);
  HideEffects();
  afterAction.clear();
  nowAction = &action;
  if (!action.spineAnimation->isLoop)
    nowAnimationForceTime = Time::Game() + action.spineAnimation->duration / timeScale;
  skeletonAnimation->timeScale = timeScale;
  StopLoopSound(previous);
  PlaySound(action.name, nullptr);
  PlayAnimation(action);
}

void SpineController::PlayAnimation(const ActionOrder& action) {
  const SpineAnimationData& animation = *action.spineAnimation;
  // What is not drawn was told when the figure was loaded.
  if (!characterSpineSO->skeletonDataAsset->FindAnimation(animation.name)) return;
  auto& play =
      skeletonAnimation->SetAnimation(0, animation.name, animation.isLoop && !action.hasAttack);
  // A crowd does not march in step.
  if (action.name == move) play.time = Random::Float(0, animation.duration);
}

void SpineController::FollowUp() {
  // An attack that is played slowly is not cut short.
  if (Time::Game() <= std::max(afterActionTime, nowAnimationForceTime)) return;
  SetActionOrder(std::exchange(afterAction, {}), true, ownTimeScale, -1, "", nullptr);
}

void SpineController::SetTimeScaleJust(float justTimeScale) {
  SetLater(skeletonAnimation, justTimeScale).Forget();
}

float SpineController::GetActionDurationTime(const std::string& actionName) {
  const ActionOrder* action = characterSpineSO->FindAction(actionName);
  if (!action) Log::Error(characterSpineSO->Name() + " has no action \"" + actionName + "\"");
  return action && action->spineAnimation ? action->spineAnimation->duration : 0;
}

std::string SpineController::GetAttackHitEffectName() {
  const auto& attacks = characterSpineSO->actionList;
  return attacks.empty() ? "" : GetHitEffectName(attacks.front());
}

std::string SpineController::GetHitEffectName(const std::string& actionOrderName) {
  const ActionOrder* action =
      actionOrderName.empty() ? nowAction : characterSpineSO->FindAction(actionOrderName);
  return action ? action->hitEffectName : "";
}

// --- Effects ---

void SpineController::ShowEffects(const ActionOrder& action, float hitDelay,
                                  const SpineAnimationPlusEffect* effect) {
  const auto& own = characterSpineSO->effectList;
  if (own.empty() || isEffectOFf || modeType == ModeType::SpiritStone) return;
  if (action.name == move && !Tandrel::GameManager::isBattleScene()) return;
  const auto show = [&](const SpineAnimationPlusEffect& one) {
    if (const auto object = PlaceEffect(one))
      ShowEffect(one, *object, one.isActiveWithHit ? hitDelay : one.delay);
    else
      Log::Error(characterSpineSO->Name() + " has an empty effect for " + action.name);
  };
  if (effect) return show(*effect);
  for (const auto& one : own)
    if (one.actionOrderName == action.name) show(one);
}

Ref<SceneObject> SpineController::SetOnSkillEffect(const SpineAnimationPlusEffect& item) {
  const Ref<SceneObject> object = PlaceEffect(item);
  if (object)
    ShowEffect(item, *object, item.delay);
  else
    Log::Error("\"" + Owner().Name() + "\" has an empty skill effect");
  return object;
}

void SpineController::ShowEffect(const SpineAnimationPlusEffect& effect, SceneObject& object,
                                 float delay) {
  if (effect.isGlobalEffect || effect.isIgnoreActionEnd)
    return ShowOnce(&object, delay, effect.duration).Forget();
  const double from = Time::Game() + std::max(delay, 0.f);
  std::erase_if(showings, [&](const Showing& one) { return one.effect.Get() == &object; });
  showings.push_back({Ref<SceneObject>::Lasting(&object), from, from + effect.duration});
  RunEffects();
}

Ref<SceneObject> SpineController::PlaceEffect(const SpineAnimationPlusEffect& effect) {
  if (!effect.effectPrefab) return nullptr;
  SceneObject& base = effectContainer->EffectBaseParent();
  SceneObject* parent = effect.isLocalPosition && !effect.isGlobalEffect ? &base : base.Parent();
  const bool isFree = effect.isGlobalEffect || effect.isIgnoreActionEnd;
  Ref<SceneObject> own;
  Ref<SceneObject>& object = isFree ? own : dicInstantiatedEffect[effect.name];
  if (!object) object = Ref<SceneObject>::Lasting(&effect.effectPrefab.MakeInactive(parent));
  object->SetActive(false);
  if (!effect.isLocalPosition)
    object->SetPosition(effect.position);
  else if (effect.isGlobalEffect)
    object->SetPosition(base.Position() + effect.position);
  else
    object->SetLocalPosition(effect.position);
  object->SetLocalRotation(effect.eulerAngle);
  object->SetLocalScale(effect.localScale);
  if (effect.isGlobalEffect && effect.isAttachedInField)
    if (const auto ground = Tandrel::GameManager::Instance().Background())
      ground->AddExtra(*object);
  return object;
}

void SpineController::RunEffects() {
  const double now = Time::Game();
  for (size_t i = 0; i < showings.size();) {
    const Showing one = showings[i];
    if (one.effect && now >= one.from) one.effect->SetActive(true);
    if (one.effect && now < one.until) {
      ++i;
      continue;
    }
    showings.erase(showings.begin() + static_cast<ptrdiff_t>(i));
    if (one.effect) one.effect->SetActive(false);
  }
}

void SpineController::HideEffects() {
  showings.clear();
  for (const auto& [name, effect] : dicInstantiatedEffect)
    if (effect) effect->SetActive(false);
}

void SpineController::DropEffects() {
  showings.clear();
  for (const auto& [name, effect] : std::exchange(dicInstantiatedEffect, {}))
    if (effect) effect->Destroy();
}

// --- Sounds ---

void SpineController::PlaySound(const std::string& actionOrder,
                                const Ref<CharacterSoundSO>& soundData) {
  if (!Tandrel::GameManager::isBattleScene()) return;
  using enum CharacterSoundType;
  const auto has = [&](const char* part) { return actionOrder.find(part) != std::string::npos; };
  const auto play = [&](std::initializer_list<CharacterSoundType> types) {
    for (const auto type : types) PlaySound(type, soundData);
  };
  if (actionOrder == idle) return play({Idle, IdleLoop});
  if (actionOrder == move) return play({Move, MoveLoop});
  if (has("Attack")) {
    if (has("1"))
      play({Attack1});
    else if (has("2"))
      play({Attack2});
    else if (has("3"))
      play({Attack3});
    return play({Attack, AttackLoop});
  }
  if (actionOrder == "Dead") return play({Dead});
  if (has("Skill")) return play({Skill});
  if (actionOrder == "Enter") return play({Enter, EnterLoop});
  if (actionOrder == "Exit") return play({Exit, ExitLoop});
  if (actionOrder == "Transition") return play({Transition});
}

void SpineController::PlaySound(CharacterSoundType soundType,
                                const Ref<CharacterSoundSO>& soundData) {
  const auto sounds = soundData          ? soundData
                      : characterSpineSO ? characterSpineSO->soundSO
                                         : nullptr;
  if (!sounds || SoundManager::Instance().IsSfxMuted()) return;
  for (const CharacterSoundData& sound : sounds->sfxList) {
    if (sound.type != soundType) continue;
    if (!IsLoopSound(soundType)) {
      PlayOnce(sound).Forget();
    } else if (sound.interval > 0) {
      if (loops.contains(soundType))
        Log::Info("Loop sound for " + EnumName(soundType) + " is already playing.");
      else
        PlayLoop(sound, loops[soundType].Renew()).Forget();
    }
  }
}

Task<> SpineController::PlayLoop(CharacterSoundData sound, CancelSource cancel) {
  if (sound.delay > 0) co_await DelayReal(sound.delay, cancel);
  while (true) {
    PlaySoundByFileName(sound.fileName);
    co_await DelayReal(sound.interval, cancel);
  }
}

void SpineController::StopLoopSound(CharacterSoundType soundType) {
  if (const auto loop = loops.extract(soundType)) loop.mapped().Cancel();
}

void SpineController::StopLoopSound(const std::string& actionOrder) {
  using enum CharacterSoundType;
  if (actionOrder == idle)
    StopLoopSound(IdleLoop);
  else if (actionOrder == move)
    StopLoopSound(MoveLoop);
  else if (actionOrder.find("Attack") != std::string::npos)
    StopLoopSound(AttackLoop);
  else if (actionOrder == "Enter")
    StopLoopSound(EnterLoop);
  else if (actionOrder == "Exit")
    StopLoopSound(ExitLoop);
}

void SpineController::StopLoopSoundAll() {
  for (const auto& [type, loop] : std::exchange(loops, {})) loop.Cancel();
}

void SpineController::PlaySoundByFileName(const std::string& fileName) {
  SoundManager::Instance().PlayBattleSfx(fileName);
}

bool SpineController::IsLoopSound(CharacterSoundType soundType) {
  return soundType != CharacterSoundType::None &&
         (static_cast<int>(soundType) & static_cast<int>(CharacterSoundType::Loop_Flag));
}

// --- Its life ---

void SpineController::OnEnable() { PlaySound(CharacterSoundType::Active, nullptr); }

void SpineController::OnUpdate() {
  if (!showings.empty()) RunEffects();
  if (!afterAction.empty()) FollowUp();
}

void SpineController::OnDisable() {
  StopLoopSoundAll();
  if (Scenes::IsQuitting()) return;
  PlaySound(CharacterSoundType::Inactive, nullptr);
  HideEffects();
}

void SpineController::OnDestroy() {
  if (!Scenes::IsQuitting()) DropEffects();
}
