#pragma once

#include <string>

#include "engine/core/Enum.h"

class ActionInfo;

// Whose hit it is that the hero's treasures work on.
ENUM(TreasureEffectApplyType, Attack = 0, Defence = 1, Skill = 2, Colleague = 3, SpiritStone = 4,
     Dead = 5, SkillEffect = 6)

// What a treasure does in battle. The hero carries one for each treasure that has such an effect
// and shows it every hit of his side, before the hit lands.
class TreasureEffectInfo {
 public:
  explicit TreasureEffectInfo(std::string treasure) : Identifier(std::move(treasure)) {}
  virtual ~TreasureEffectInfo() = default;

  virtual void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) = 0;
  // The hero leaves the field, and with him all that it gave him there.
  virtual void EndBattle() {}

  // The treasure.
  std::string Identifier;
};
