#pragma once

#include <string>

#include "characters/units/UnitBehaviour.h"
#include "engine/core/Math.h"

struct ColleagueAssetSet;

// The ally who fights beside the hero.
class ColleagueBehaviour : public UnitBehaviour {
 public:
  // Where it stands when it has nothing to do.
  Vec3 defaultPosition;

  void Set(const std::string& identifier, const ColleagueAssetSet& cas);
  // Another one takes its place.
  void ChangeInBattle(const std::string& identifier, const ColleagueAssetSet& cas);
  // Before it is destroyed.
  void Release();
  // The party starts or stops walking.
  void SetCharacterAni(bool isMove);
  // It runs.
  void SetAni();
  // Its skill is ready at once.
  void ResetSkillResumeAction();
};
