#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "battle/hits/DamegeEffectType.h"
#include "engine/content/DataAsset.h"
#include "engine/text/TextStyle.h"

// How the numbers of one kind of hit look.
struct TmpForDamageAsset {
  std::string name;
  DamegeEffectType effectType = DamegeEffectType::Normal;
  float size = 3;
  bool hasOutline = false;
  bool hasGradient = false;
  Color fontColor;
  Color outlineColor;
  float outlineWidth = 0;
  std::optional<TextGradient> gradient;
  FIELDS(name, effectType, size, hasOutline, hasGradient, fontColor, outlineColor, outlineWidth,
         gradient)
};

// The numbers that fly off whoever is hit.
class TmpDamageSO : public DataAsset {
 public:
  std::vector<TmpForDamageAsset> tmpForCritical;
  FIELDS(tmpForCritical)

  // By name; of two with one name the first.
  std::map<std::string, TmpForDamageAsset, std::less<>> dictionary;

  void Set();
  bool IsContainAsset(std::string_view name) const { return dictionary.contains(name); }
};
