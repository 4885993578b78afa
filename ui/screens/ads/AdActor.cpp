#include "ui/screens/ads/AdActor.h"

#include <utility>

#include "battle/field/CameraShakeEffect.h"
#include "characters/animation/CharacterSpineSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/field/Particles.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/Tween.h"
#include "framework/sound/SoundManager.h"

COMPONENT(AdActor)

namespace {

constexpr double hitSeconds = 0.9;
// Of a foe's body, where blows land.
const Vec3 middle{0, 0.6f, 0};

// The game stands still behind an ad; its effects must not.
template <class T>
void MoveOn(SceneObject& effect) {
  for (const auto& part : effect.FindAllBelow<T>()) part->isRealTime = true;
}

Task<> ShowEffect(Ref<SceneObject> effect, double delay, double duration) {
  MoveOn<Animator>(*effect);
  MoveOn<Particles>(*effect);
  MoveOn<Skeleton>(*effect);
  // It would shake the field of a fight that waits.
  for (const auto& shake : effect->FindAllBelow<CameraShakeEffect>()) shake->SetEnabled(false);
  if (delay > 0) co_await DelayReal(delay);
  if (effect) effect->SetActive(true);
  co_await DelayReal(duration);
  if (effect) effect->Destroy();
}

void ShowHit(const std::string& name, SceneObject& foe) {
  const Template hit(name);
  if (!hit.Exists()) return;
  SceneObject& effect = hit.MakeInactive(foe.Parent());
  effect.SetLocalPosition(foe.LocalPosition() + middle);
  ShowEffect(&effect, 0, hitSeconds).Forget();
}

}  // namespace

void AdActor::Dress(Ref<CharacterSpineSO> who, bool isFoe) {
  body = std::move(who);
  body->Set();
  body->Dress(*figure);
  body->PlaceShadow(*shadow);
  // Allies are small, and this is their great day.
  const float scale = body->defaultScale * (body->modeType == ModeType::Colleague ? 1.6f : 1);
  figure->Owner().SetLocalScale({isFoe ? -scale : scale, scale, scale});
  figure->SetAnimation(0, body->defaultAnimationName, true);
}

const ActionOrder* AdActor::Act(const std::string& name) {
  const ActionOrder* action = body->FindAction(name);
  if (!action || !action->spineAnimation) return nullptr;
  const SpineAnimationData& animation = *action->spineAnimation;
  figure->timeScale = action->defaultTimeScale;
  figure->SetAnimation(0, animation.name, animation.isLoop);
  if (!animation.isLoop) figure->AddAnimation(0, body->defaultAnimationName, true);
  ShowEffects(*action);
  PlaySound(name);
  return action;
}

void AdActor::ShowEffects(const ActionOrder& action) {
  for (const auto& one : body->effectList) {
    if (one.actionOrderName != action.name || !one.effectPrefab) continue;
    SceneObject& effect = one.effectPrefab.MakeInactive(&Owner());
    effect.SetLocalPosition(one.position);
    effect.SetLocalRotation(one.eulerAngle);
    effect.SetLocalScale(one.localScale);
    const double delay = one.isActiveWithHit ? action.HitTime() : one.delay;
    ShowEffect(&effect, delay, one.duration).Forget();
  }
}

void AdActor::PlaySound(std::string_view action) const {
  if (!body->soundSO) return;
  const auto type = EnumParse<CharacterSoundType>(action);
  for (const CharacterSoundData& sound : body->soundSO->sfxList)
    if (type == sound.type ||
        (sound.type == CharacterSoundType::Attack && action.starts_with("Attack")))
      SoundManager::Instance().PlayBattleSfx(sound.fileName);
}

void AdActor::WalkTo(float x, double seconds) {
  Act("Move");
  Tween::MoveLocalX(this, x, seconds).RealTime().OnComplete({this, [](AdActor& self) {
                                                               self.Act("Idle");
                                                             }});
}

void AdActor::SetGlow(double value) { figure->glow = static_cast<float>(value); }

void AdActor::Suffer(const std::string& hit) {
  ShowHit(hit, Owner());
  Tween::Value(1, 0, 0.25, {this, &AdActor::SetGlow}).RealTime();
  SceneObject& struck = figure->Owner();
  struck.SetLocalPosition({0.25f, 0, 0});
  Tween::MoveLocalX(struck, 0, 0.25).Ease(Ease::OutQuad).RealTime();
}

void AdActor::Fall(const std::string& hit) {
  Suffer(hit);
  Act("Dead");
  SceneObject& fallen = figure->Owner();
  Tween::MoveAlong(fallen,
                   {fallen.Position(), fallen.Position() + Vec3{1.2f, 1.1f, 0},
                    fallen.Position() + Vec3{2.4f, 0, 0}},
                   0.6)
      .RealTime();
  Tween::Fade(Owner(), 0, 0.3).Delay(0.45).RealTime();
}
