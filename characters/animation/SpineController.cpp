#include "characters/animation/SpineController.h"

#include "characters/units/UnitInterfaces.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"

COMPONENT(SpineController)

void SpineController::SetAsset(Ref<CharacterSpineSO> so) { characterSpineSO = so; }
void SpineController::Set(Ref<IEffectContainer>) { NotBuiltYet("figures that act"); }
void SpineController::UpdateScale() {}
void SpineController::SetTransparent(bool) {}
ActionOrder* SpineController::SetActionOrder(const std::string& actionName, bool, float, float,
                                             const std::string&, const SpineAnimationPlusEffect*) {
  NotBuiltYet("figures that act");
  return characterSpineSO->FindAction(actionName);
}
void SpineController::SetTimeScaleJust(float) {}
float SpineController::GetActionDurationTime(const std::string&) { return 0; }
std::string SpineController::GetAttackHitEffectName() { return {}; }
std::string SpineController::GetHitEffectName(const std::string&) { return {}; }
void SpineController::ChangeHpBarPos(SceneObject&) {}
Ref<SceneObject> SpineController::SetOnSkillEffect(const SpineAnimationPlusEffect&) { return {}; }
void SpineController::PlaySound(CharacterSoundType, const Ref<CharacterSoundSO>&) {}
void SpineController::PlaySound(const std::string&, const Ref<CharacterSoundSO>&) {}
void SpineController::StopLoopSound(CharacterSoundType) {}
void SpineController::StopLoopSound(const std::string&) {}
void SpineController::StopLoopSoundAll() {}
void SpineController::PlaySoundByFileName(const std::string&) {}
bool SpineController::IsLoopSound(CharacterSoundType soundType) {
  return static_cast<int>(soundType) & static_cast<int>(CharacterSoundType::Loop_Flag);
}
