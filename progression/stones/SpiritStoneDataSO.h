#pragma once

#include "characters/animation/EffectPrefabInfo.h"
#include "engine/content/DataAsset.h"

class CharacterSpineSO;

// How a spirit stone looks in battle; it bears the stone's name.
class SpiritStoneDataSO : public DataAsset {
 public:
  Ref<CharacterSpineSO> spineAsset;
  // A PetBehaviour.
  Template prefab;
  // Shown when the pet throws the stone.
  SpineAnimationPlusEffect effect;
  FIELDS(spineAsset, prefab, effect)
};
