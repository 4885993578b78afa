#include "characters/animation/CharacterSpineLoaderSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"

DATA_ASSET(CharacterSpineLoaderSO)

Ref<CharacterSpineSO> CharacterSpineLoaderSO::GetSpine(std::string_view name) {
  constexpr std::string_view standIn = "Devil1_Close";
  if (Trim(name).empty() || !DataAsset::Exists(name)) name = standIn;
  return DataAsset::Load<CharacterSpineSO>(name);
}

// The pointer leads into colleagueAssets, so it holds only as long as that list is not changed.
const ColleagueAssetSet* CharacterSpineLoaderSO::GetColleagueAsset(std::string_view name) const {
  const auto found = std::ranges::find(colleagueAssets, name, &ColleagueAssetSet::name);
  return found == colleagueAssets.end() ? nullptr : &*found;
}
