#pragma once

#include "characters/summons/SummonBehaviour.h"

class SummonChildBehaviour;

// Several of a kind that come one after the other, one for each hit, each at somebody else.
class SummonRavenBehaviour : public SummonBehaviour {
 public:
  std::vector<Ref<SummonChildBehaviour>> childs;
  // In seconds, from the moment a child is seen until it strikes.
  float aniTime = 1.1f;
  FIELDS_OF(SummonBehaviour, childs, aniTime)

  void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo) override;
  // One whose prey has fallen meanwhile strikes nobody.
  void AttackWithNum(int num) override;

 protected:
  void Skill() override {}

 private:
  Task<> ShowAndStrike(int num, CancelSource cancel);
};
