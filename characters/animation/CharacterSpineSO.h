#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "characters/animation/ActionOrder.h"
#include "characters/animation/EffectPrefabInfo.h"
#include "characters/animation/ModeType.h"
#include "characters/sound/CharacterSoundSO.h"
#include "engine/content/DataAsset.h"
#include "engine/core/IndexedMap.h"
#include "engine/motion/SkeletonData.h"

class Skeleton;

// A character: its figure, what it can do and when that hits, its effects and sounds, and where its
// bar, shadow and numbers stand. All units that look the same share one. A body is written once,
// and each of its looks is a line:
//
//   <CharacterSpineSO modeType="Enemy" skeletonDataAsset="wolf" hpBarLocalPosition="0 1.5">
//     <animationList name="Idle" duration="1.4" isLoop="true"/>
//     <animationList name="Attack1" duration="0.5" actionTime="0.21"/>
//     <actionOrderList name="Attack1" hitEffectName="HitClaw"/>
//     <Variant name="Wolf_Neutral"/>
//     <Variant name="Wolf_Fire" skin="fire"/>
//   </CharacterSpineSO>
//
// An animation is an action of its own name; only what an action adds to that needs to be written.
class CharacterSpineSO : public DataAsset {
 public:
  ModeType modeType = ModeType::NONE;
  bool isBigEnemy = false;
  bool hasHpBar = true;
  bool hasShadow = true;
  float xPositionInterpolation = 0;
  // A height on the field that it keeps, or the lowest and highest of which it takes one; for those
  // that fly.
  Vec2 randomFixedY;
  float fixedYPosition = 0;
  // Where the unit's template has it when zero.
  Vec3 hpBarLocalPosition;
  Vec3 shadowLocalPosition;
  Vec3 shadowLocalScale{1, 1, 1};
  Vec3 damageTextEffectLocalPosition{0, 0.8f, 0};
  bool isRandomDamagePosition = false;
  float randomDamagePositionRaidus = 0;
  float defaultScale = 1;
  float uiScale = 1;
  float modeEnterDelay = 0;
  float attackAnimationTimeForIdle = 0;
  SkeletonPtr skeletonDataAsset = nullptr;
  std::string skin = "default";
  std::vector<SpineAnimationData> animationList;
  std::vector<ActionOrder> actionOrderList;
  std::vector<EffectProjectileInfo> effectProjectile;
  std::vector<ModeEnterEffect> effectForEnter;
  std::vector<SpineAnimationPlusEffect> effectList;
  // What it sounds like; foes that say nothing sound like beasts.
  Maybe<CharacterSoundSO> soundSO;
  // What targets show where any of its attacks hits that has no effect of its own.
  std::string hitEffectName = "HitBlunt";
  FIELDS(modeType, isBigEnemy, hasHpBar, hasShadow, xPositionInterpolation, randomFixedY,
         fixedYPosition, hpBarLocalPosition, shadowLocalPosition, shadowLocalScale,
         damageTextEffectLocalPosition, isRandomDamagePosition, randomDamagePositionRaidus,
         defaultScale, uiScale, modeEnterDelay, attackAnimationTimeForIdle, skeletonDataAsset, skin,
         animationList, actionOrderList, effectProjectile, effectForEnter, effectList, soundSO,
         hitEffectName)

  // --- Worked out from the above ---

  bool hasFixedY = false;
  // The idle one, which screens play to show the character.
  std::string defaultAnimationName;
  // Its attacks by name, in the order of the combo, then its skills. The first is the plain one.
  std::vector<std::string> actionList;

  int AttackCount() const { return static_cast<int>(actionList.size()); }
  bool hasEffectForEnter() const { return !effectForEnter.empty(); }

  // Gets it ready; harmless when it is.
  void Set();
  // Null when there is none.
  ActionOrder* FindAction(std::string_view name);
  // Makes a skeleton show this character.
  void Dress(Skeleton& skeleton) const;
  // Puts a unit's shadow under it.
  void PlaceShadow(SceneObject& shadow) const;

 protected:
  void OnLoad() override { CheckItem(); }

 private:
  // Fills in what follows from the rest, and tells what cannot be.
  void CheckItem();
  void CheckTiming(const SpineAnimationData& animation, size_t number) const;
  // What its kind cannot do without, it does as it is drawn.
  void AddWhatIsMissing();
  void CheckCombo() const;

  IndexedMap<ActionOrder*> dicActionOrder;
};
