#pragma once

#include <string>

#include "characters/animation/CharacterSpineSO.h"
#include "engine/content/DataAsset.h"
#include "engine/content/Template.h"
#include "tables/skills/SkillType.h"

class CameraShakeSO;

// Where the times of a unit's entry, deed and exit come from.
ENUM(SkillPlayType, Custom = 0, bySpineAnimation = 1, byDItem = 2)

// Whether a summoned creature stands on the field, and so scrolls with it, in each of its phases.
struct ObjectAttachType {
  bool isInFieldEnter = false;
  bool isInFieldSkill = false;
  bool isInFieldExit = false;
  FIELDS(isInFieldEnter, isInFieldSkill, isInFieldExit)
};

// In seconds.
struct SkillDirectorItem {
  float enterDuration = 0;
  float skillDuration = 0;
  float exitDuration = 0;
  FIELDS(enterDuration, skillDuration, exitDuration)
};

// Where a summoned creature comes, stands and leaves.
struct SummonPlusData {
  // The height of spawnPos as it is, whatever stands there.
  bool isFixedY = false;
  // From its first target on.
  bool isLocalPosition = false;
  bool isMovable = false;
  Vec3 spawnPos;
  Vec3 firstPos;
  Vec3 defaultPos;
  // Zero: it does not walk away.
  Vec3 exitPos;
  FIELDS(isFixedY, isLocalPosition, isMovable, spawnPos, firstPos, defaultPos, exitPos)
};

// What one of the hero's skills brings into battle: the creature or form, and how it acts. A skill
// without one cannot be used there.
class SkillDataSO : public DataAsset {
 public:
  // The skill's row.
  std::string skillName;
  SkillType skillType = SkillType::NONE;
  bool hasProjectile = false;
  Maybe<CharacterSpineSO> spineAsset;
  SummonPlusData summonPlusData;
  ObjectAttachType attachType;
  // A SkillUnitBehaviour.
  Template prefab;
  SkillPlayType skillPlayType = SkillPlayType::Custom;
  SkillDirectorItem directorItem;
  // How far the camera draws back meanwhile; only above 2.
  float cameraOrthographicSize = -1;
  Maybe<CameraShakeSO> cameraShakeForAction;
  // How long it plays, in seconds; that of a form stands in its table.
  float duration = 0;
  bool isDamagedLowPriority = false;
  FIELDS(skillName, skillType, hasProjectile, spineAsset, summonPlusData, attachType, prefab,
         skillPlayType, directorItem, cameraOrthographicSize, cameraShakeForAction, duration,
         isDamagedLowPriority)
};
