/*
 * Looks up sprites by an enum value or by name, with one default behind both ways. The name goes
 * through the atlases of SpriteResourceSet, the enum value through a list of pairs that each
 * concrete set owns.
 */
#pragma once

#include <string>
#include <vector>

#include "shelf/pictures/SpriteResourceSet.h"
#include "tables/items/CurrencyType.h"
#include "tables/items/ProduceType.h"

// The picture of one kind of thing.
template <class Type>
struct SpriteNameSet {
  Type type{};
  SpritePtr sprite = nullptr;
  FIELDS(type, sprite)
};

// Pictures by kind, or by their names out of several atlases; the default where there is none.
template <class Type>
class SpriteSetOf : public SpriteResourceSet {
 public:
  // Hides the base lookup, so a call through a SpriteResourceSet gets null for an unknown name
  // where this one gives the default.
  SpritePtr GetSprite(const std::string& spriteName) const {
    const SpritePtr found = SpriteResourceSet::GetSprite(spriteName);
    return found ? found : defaultSprite;
  }

 protected:
  SpritePtr Find(const std::vector<SpriteNameSet<Type>>& sets, Type type) const {
    // The first entry of a type wins, even with a null sprite; the default serves only types
    // without an entry.
    for (const auto& set : sets)
      if (set.type == type) return set.sprite;
    return defaultSprite;
  }
};

class CurrencySpriteSetSO : public SpriteSetOf<CurrencyType> {
 public:
  using SpriteSetOf::GetSprite;
  std::vector<SpriteNameSet<CurrencyType>> currencySpriteNameSets;
  FIELDS_OF(SpriteResourceSet, currencySpriteNameSets)
  SpritePtr GetSprite(CurrencyType type) const { return Find(currencySpriteNameSets, type); }
};

class ProduceSpriteSetSO : public SpriteSetOf<ProduceType> {
 public:
  using SpriteSetOf::GetSprite;
  std::vector<SpriteNameSet<ProduceType>> produceSpriteNameSets;
  FIELDS_OF(SpriteResourceSet, produceSpriteNameSets)
  SpritePtr GetSprite(ProduceType type) const { return Find(produceSpriteNameSets, type); }
};
