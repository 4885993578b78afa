#pragma once

#include <map>
#include <string>
#include <vector>

#include "characters/animation/CharacterSpineSO.h"
#include "characters/sound/CharacterSoundType.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"
#include "engine/core/Time.h"

class Animator;
class IEffectContainer;
class Skeleton;

// Plays what a unit does: the figure's animation with its effects and sounds. The unit asks for an
// action by name and never speaks to the figure itself.
class SpineController : public Component {
 public:
  // For an action played as fast as its figure has it.
  static constexpr float ownTimeScale = -1;

  ModeType modeType = ModeType::NONE;
  Maybe<Skeleton> skeletonAnimation;
  Maybe<Animator> ani;
  bool isDebugging = false;
  Maybe<CharacterSpineSO> characterSpineSO;
  bool isEffectOFf = false;
  FIELDS(modeType, skeletonAnimation, ani, isDebugging, characterSpineSO, isEffectOFf)

  // While another figure is still being put on.
  bool isDoingOverwrite() const { return Time::Frame() < overwriteEnd; }

  void SetAsset(Ref<CharacterSpineSO> so);
  // Once a unit has it: where its effects go.
  void Set(Ref<IEffectContainer> effectContainer);
  void UpdateScale();
  void SetTransparent(bool isTrans);

  // Plays an action and answers it; null when the figure has none of that name. `customizedDelay`
  // is when it hits, for the effects that come with that. `afterAction` follows when it is over;
  // `effect` is shown instead of the figure's own ones.
  ActionOrder* SetActionOrder(const std::string& actionName, bool isIgnoreWhenRepeat,
                              float timeScale, float customizedDelay,
                              const std::string& afterAction,
                              const SpineAnimationPlusEffect* effect);
  void SetTimeScaleJust(float justTimeScale);
  ActionOrder* GetNowAction() const { return nowAction; }

  // In seconds at time scale 1; 0 for an unknown action.
  float GetActionDurationTime(const std::string& actionName);
  // Of its plain attack.
  std::string GetAttackHitEffectName();
  // Of the action it plays when the name is empty.
  std::string GetHitEffectName(const std::string& actionOrderName);
  void ChangeHpBarPos(SceneObject& bar);
  Ref<Skeleton> GetSkeleton() const { return skeletonAnimation; }
  Ref<CharacterSpineSO> GetCharacterSpineSO() const { return characterSpineSO; }

  // Shows one effect by itself.
  Ref<SceneObject> SetOnSkillEffect(const SpineAnimationPlusEffect& item);

  // From the figure's own sounds unless others are given.
  void PlaySound(CharacterSoundType soundType, const Ref<CharacterSoundSO>& soundData);
  void PlaySound(const std::string& actionOrder, const Ref<CharacterSoundSO>& soundData);
  void StopLoopSound(CharacterSoundType soundType);
  void StopLoopSound(const std::string& actionOrder);
  void StopLoopSoundAll();
  void PlaySoundByFileName(const std::string& fileName);
  static bool IsLoopSound(CharacterSoundType soundType);

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  // An effect of the action that plays, and when it is seen.
  struct Showing {
    Ref<SceneObject> effect;
    double from;
    double until;
  };

  void StartAction(ActionOrder& action, float timeScale);
  void PlayAnimation(const ActionOrder& action);
  void FollowUp();

  void ShowEffects(const ActionOrder& action, float hitDelay,
                   const SpineAnimationPlusEffect* effect);
  void ShowEffect(const SpineAnimationPlusEffect& effect, SceneObject& object, float delay);
  // Switched off, in its place; null when it has no template.
  Ref<SceneObject> PlaceEffect(const SpineAnimationPlusEffect& effect);
  void RunEffects();
  void HideEffects();
  void DropEffects();

  Task<> PlayLoop(CharacterSoundData sound, CancelSource cancel);

  Ref<IEffectContainer> effectContainer;
  int64_t overwriteEnd = 0;
  ActionOrder* nowAction = nullptr;
  // Until then standing does not interrupt what it does.
  double nowAnimationForceTime = 0;
  // What comes when the action is over.
  std::string afterAction;
  double afterActionTime = 0;

  // Made once by name and used again.
  std::map<std::string, Ref<SceneObject>> dicInstantiatedEffect;
  std::vector<Showing> showings;
  std::map<CharacterSoundType, CancelSource> loops;
};
