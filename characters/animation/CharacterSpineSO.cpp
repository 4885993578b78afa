/*
 * Turns a character's written asset into something units can play. On loading, CheckItem compares
 * the timings with the drawing, drops actions that have no animation, adds what the character's
 * kind needs, gives each animation an action and sorts the attacks into actionList. Set later
 * links actions to animations by pointer and indexes them by name, which FindAction relies on.
 * Those pointers lead into animationList and actionOrderList, so neither list may grow or shrink
 * once Set has filled the index.
 */
#include "characters/animation/CharacterSpineSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/motion/Skeleton.h"
#include "engine/system/Format.h"

DATA_ASSET(CharacterSpineSO)

namespace {

// A picture or two: more than that is seen.
constexpr float drawingTolerance = 0.02f;

// Names are compared exactly, capitals included. The hero's other forms fall under the default.
std::vector<const char*> NeededBy(ModeType type) {
  switch (type) {
    case ModeType::Enemy:
      return {"Idle", "Move", "Attack1", "Dead"};
    case ModeType::Colleague:
      return {"Idle", "Move", "Attack"};
    case ModeType::SpiritStone:
      return {"Idle", "Attack"};
    case ModeType::Summon:
      return {"Attack"};
    case ModeType::Human:
      return {"Idle", "Move", "Attack1", "Attack2", "Attack3", "Dead", "Transition", "Victory"};
    case ModeType::NONE:
      return {};
    default:
      return {"Idle", "Enter"};
  }
}

template <class T>
bool Has(const std::vector<T>& list, std::string_view name) {
  return std::ranges::find(list, name, &T::name) != list.end();
}

// Only the first event called "hit" counts; null when the drawing has none.
const SkeletonEvent* HitOf(const SkeletonAnimation& drawn) {
  const auto hit = std::ranges::find(drawn.event, "hit", &SkeletonEvent::name);
  return hit == drawn.event.end() ? nullptr : &*hit;
}

}  // namespace

void CharacterSpineSO::Set() {
  // Heights up to 0.1 count as none. This is worked out on every call, while the links below are
  // made once.
  hasFixedY = randomFixedY.x > 0.1f || fixedYPosition > 0.1f;
  if (!dicActionOrder.empty()) return;
  for (ActionOrder& action : actionOrderList) {
    if (action.spineAnimationName.empty()) continue;
    const auto found =
        std::ranges::find(animationList, action.spineAnimationName, &SpineAnimationData::name);
    if (found != animationList.end())
      action.spineAnimation = &*found;
    else
      Log::Error(Name() + " has no animation \"" + action.spineAnimationName + "\" for " +
                 action.name);
    // An action whose animation was not found is indexed too, with spineAnimation left null, so
    // finding an action does not yet mean that it can be played.
    dicActionOrder[action.name] = &action;
    const bool isIdle = action.spineAnimationName == "idle" || action.spineAnimationName == "Idle";
    if (isIdle && skeletonDataAsset && skeletonDataAsset->FindAnimation(action.spineAnimationName))
      defaultAnimationName = action.spineAnimationName;
  }
}

// The action belongs to the asset, so a change made through this pointer reaches every unit that
// shares it.
ActionOrder* CharacterSpineSO::FindAction(std::string_view name) {
  Set();
  return dicActionOrder.Get(name);
}

void CharacterSpineSO::Dress(Skeleton& skeleton) const {
  skeleton.Initialize(skeletonDataAsset, skin);
}

void CharacterSpineSO::PlaceShadow(SceneObject& shadow) const {
  shadow.SetActive(hasShadow);
  shadow.SetLocalPosition(shadowLocalPosition);
  shadow.SetLocalScale(shadowLocalScale);
}

// --- When it is loaded ---

void CharacterSpineSO::CheckItem() {
  if (skeletonDataAsset) {
    if (skin != "default" && !skeletonDataAsset->FindSkin(skin)) {
      Fault("its figure has no skin \"" + skin + "\"");
      skin = "default";
    }
    // Has to come before nameless animations are erased, as erasing shifts the numbers by which
    // faults name their entry.
    for (size_t i = 0; i < animationList.size(); ++i) CheckTiming(animationList[i], i);
  } else {
    Fault("a character without a figure");
    // It lives unseen.
    static const SkeletonData nobody;
    // An empty skeleton instead of null lets later steps, such as AddWhatIsMissing, search it
    // without asking first. It is static because the asset keeps its address.
    skeletonDataAsset = &nobody;
    skin = "default";
  }
  std::erase_if(animationList, [](const auto& animation) { return animation.name.empty(); });
  for (size_t i = 0; i < actionOrderList.size(); ++i) {
    ActionOrder& action = actionOrderList[i];
    if (action.spineAnimationName.empty()) action.spineAnimationName = action.name;
    if (!Has(animationList, action.spineAnimationName))
      Fault("no animation \"" + action.spineAnimationName + "\" for " + action.name,
            "actionOrderList", i);
  }
  // Done before AddWhatIsMissing, so a needed action that was dropped here counts as missing
  // there. A foe's "Dead" that plays an unlisted "Die" is removed, and then "Dead" is added as an
  // animation of its own.
  std::erase_if(actionOrderList, [&](const ActionOrder& action) {
    return action.name.empty() || !Has(animationList, action.spineAnimationName);
  });
  AddWhatIsMissing();

  for (size_t i = 0; i < animationList.size(); ++i) {
    SpineAnimationData& animation = animationList[i];
    animation.arrayIndex = static_cast<int>(i);
    animation.isIdle = animation.name == "Idle" || animation.name == "idle";
    animation.hasAction = animation.actionTime > 0;
    animation.hasSecondAction = animation.secondActionTime > 0;
    // Animations that AddWhatIsMissing has just added get their action here as well.
    if (!Has(actionOrderList, animation.name)) {
      ActionOrder& action = actionOrderList.emplace_back();
      action.name = action.spineAnimationName = animation.name;
    }
  }

  // These point into actionOrderList, which must not grow from here on.
  std::vector<const ActionOrder*> attacks;
  for (ActionOrder& action : actionOrderList) {
    // Goes first, since hasProjectile and the list of attacks both depend on the hasAttack it
    // sets.
    action.CheckData();
    action.hasProjectile =
        modeType == ModeType::Enemy && action.hasAttack &&
        std::ranges::any_of(effectProjectile, [&](const EffectProjectileInfo& one) {
          return one.actionOrderName.empty() || one.actionOrderName == action.name;
        });
    if (!action.hasAttack) continue;
    attacks.push_back(&action);
    if (action.hitEffectName.empty()) action.hitEffectName = hitEffectName;
  }
  // False sorts before true, so combo attacks precede skills, each group by number. "Skill1",
  // "Attack2", "Attack1" have the keys (1,0), (0,1), (0,0) and end up as "Attack1", "Attack2",
  // "Skill1". The sort is stable: equal keys stay in the order of actionOrderList.
  const auto turn = [](const ActionOrder* action) {
    return std::pair(action->characterStateType == CharacterStateType::Skill,
                     action->attackOrderNum);
  };
  std::ranges::stable_sort(attacks, {}, turn);
  actionList.clear();
  for (const ActionOrder* attack : attacks) actionList.push_back(attack->name);
  CheckCombo();

  if (!soundSO && modeType == ModeType::Enemy)
    soundSO = DataAsset::Load<CharacterSoundSO>("BeastSounds");
  const auto isNothing = [](const EffectPrefabInfo& effect) {
    return !effect.effectPrefab.Exists();
  };
  std::erase_if(effectForEnter, isNothing);
  std::erase_if(effectList, isNothing);
  for (SpineAnimationPlusEffect& effect : effectList)
    if (effect.name.empty()) effect.name = effect.effectPrefab.Name();
}

// The rules of battle go by the asset, the player by what he sees: both must say the same.
void CharacterSpineSO::CheckTiming(const SpineAnimationData& animation, size_t number) const {
  const auto fault = [&](const std::string& what) { Fault(what, "animationList", number); };
  const SkeletonAnimation* drawn = skeletonDataAsset->FindAnimation(animation.name);
  if (!drawn) return fault("its figure has no animation \"" + animation.name + "\"");
  if (std::abs(drawn->Length() - animation.duration) > drawingTolerance)
    fault(animation.name + " is drawn to last " + ToText(static_cast<float>(drawn->Length())) +
          " s, not " + ToText(animation.duration));
  const SkeletonEvent* hit = HitOf(*drawn);
  // A drawing without a hit event leaves actionTime unchecked.
  if (hit && std::abs(hit->time - animation.actionTime) > drawingTolerance)
    fault(animation.name + " is drawn to hit at " + ToText(hit->time) + " s, not " +
          ToText(animation.actionTime));
}

void CharacterSpineSO::AddWhatIsMissing() {
  for (const char* name : NeededBy(modeType)) {
    // An action of that name is enough, whatever animation it plays.
    if (Has(animationList, name) || Has(actionOrderList, name)) continue;
    // Of the whole body, not of one of its lines.
    Fault("it has no animation \"" + std::string(name) + "\"", "animationList", SIZE_MAX);
    SpineAnimationData& added = animationList.emplace_back();
    added.name = name;
    const SkeletonAnimation* drawn = skeletonDataAsset->FindAnimation(name);
    // Without a drawing the animation stays in the list with a duration of 0, so the action can
    // still be found.
    if (!drawn) continue;
    added.isLoop = drawn->isLoop;
    added.duration = static_cast<float>(drawn->Length());
    if (const SkeletonEvent* hit = HitOf(*drawn)) added.actionTime = hit->time;
  }
}

// Expects actionList in its sorted order. next is the highest number that may follow: "Attack1"
// and "Attack3" have 0 and 2, and as 2 is above 1, attack number 2 is reported missing. Two
// attacks with the same number are fine. The check ends at the first gap.
void CharacterSpineSO::CheckCombo() const {
  int next = 0;
  for (const auto& name : actionList) {
    // The names were copied from actionOrderList, so each is found.
    const auto& action = *std::ranges::find(actionOrderList, name, &ActionOrder::name);
    if (action.characterStateType == CharacterStateType::Skill) {
      if (modeType == ModeType::Enemy) Fault("foes have no skills: " + name);
    } else if (action.attackOrderNum > next) {
      return Fault("its combo has no attack number " + std::to_string(next + 1));
    } else {
      next = action.attackOrderNum + 1;
    }
  }
}
