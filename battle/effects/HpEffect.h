#pragma once

#include <string>

#include "battle/pools/PoolableItem.h"
#include "engine/core/Math.h"

class Animator;
class Text;
struct TmpForDamageAsset;

// A number that pops off whoever is hit.
class HpEffect : public PoolableItem {
 public:
  Ref<Animator> ani;
  Ref<Text> textLabel;
  FIELDS_OF(PoolableItem, ani, textLabel)

  // When it goes, in game time.
  double endTime = 0;
  // What it covers of the field, in world units.
  Rect place;

  void Set(const std::string& hp, const TmpForDamageAsset& asset);
  // Once it is there. `weight`, from 0 to 1, makes it larger and lets it stay longer.
  void Show(float weight);
  // Its amount has changed: it does not pop out anew.
  void Grow();
  // In world units.
  Vec2 Size();
};
