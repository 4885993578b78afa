#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "characters/animation/EffectPrefabInfo.h"
#include "engine/content/DataAsset.h"

struct BattleEffectSo {
  std::string effectName;
  SpineAnimationPlusEffect effect;
  FIELDS(effectName, effect)
};

// The effects of a fighter in town, by his actions.
class BattleEffectListSO : public DataAsset {
 public:
  std::vector<BattleEffectSo> effectList;
  FIELDS(effectList)

  // Null when there is none.
  const SpineAnimationPlusEffect* Get(std::string_view actionName) const;
};
