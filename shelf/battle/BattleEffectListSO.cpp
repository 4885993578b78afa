/*
 * Finds an action's effect by its name. The pointer leads into effectList and holds only while
 * that list stays unchanged.
 */
#include "shelf/battle/BattleEffectListSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"

DATA_ASSET(BattleEffectListSO)

const SpineAnimationPlusEffect* BattleEffectListSO::Get(std::string_view actionName) const {
  const auto found = std::ranges::find(effectList, actionName, &BattleEffectSo::effectName);
  return found == effectList.end() ? nullptr : &found->effect;
}
