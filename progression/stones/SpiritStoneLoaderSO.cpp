/*
 * Finds the look of a spirit stone by comparing the asked identifier with the asset names in
 * order. The first match wins, and without one the result is null.
 */
#include "progression/stones/SpiritStoneLoaderSO.h"

#include "characters/animation/CharacterSpineSO.h"
#include "engine/content/ContentType.h"
#include "progression/stones/SpiritStoneDataSO.h"

DATA_ASSET(SpiritStoneDataSO)
DATA_ASSET(SpiritStoneLoaderSO)

Ref<SpiritStoneDataSO> SpiritStoneLoaderSO::GetSpiritStoneData(std::string_view identifier) const {
  for (const auto& stone : spiritStones)
    if (stone->Name() == identifier) return stone;
  return nullptr;
}
