#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "characters/animation/CharacterSpineSO.h"

// What a colleague is made from.
struct ColleagueAssetSet {
  std::string name;
  Template prefab;
  Ref<CharacterSpineSO> spine;
  FIELDS(name, prefab, spine)
};

// Finds characters by the names that the tables give them.
class CharacterSpineLoaderSO : public DataAsset {
 public:
  // Those who fight beside the hero in a body of their own make.
  std::vector<ColleagueAssetSet> colleagueAssets;
  FIELDS(colleagueAssets)

  // The one who stands in for an empty or unknown name is "Devil1_Close".
  static Ref<CharacterSpineSO> GetSpine(std::string_view name);
  // Null when there is none.
  const ColleagueAssetSet* GetColleagueAsset(std::string_view name) const;
};
