#pragma once

#include <memory>
#include <vector>

#include "characters/units/UnitBehaviour.h"
#include "engine/core/Math.h"

class SpiritStoneAttackFactory;
class SpiritStoneDataSO;

// The pet that throws the spirit stones which the player has equipped.
class PetBehaviour : public UnitBehaviour {
 public:
  // When each stone is ready again; a pet that takes this one's place goes on with it.
  std::shared_ptr<SpiritStoneAttackFactory> attackFactory;

  void Set(std::shared_ptr<SpiritStoneAttackFactory> factory,
           std::vector<Ref<SpiritStoneDataSO>> dataAssets, int order);
  // Where it hovers.
  void SetDefaultPosition(Vec3 position);
  void SetPosition(Vec3 position);
  // It hovers higher while the hero is a beast.
  void SetMovingPositionUp(bool isUp);
  // Its idle animation.
  void SetAni();
  // The party starts or stops walking.
  void SetCharacterAni(bool isMove);
  // Its stones are ready at once.
  void ResetResumeAction();
};
