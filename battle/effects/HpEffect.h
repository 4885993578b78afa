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

  void Set(const std::string& hp, Vec3 spawnPosition, const TmpForDamageAsset& asset);
};
