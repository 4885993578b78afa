#pragma once

#include <string>
#include <vector>

#include "engine/core/Ref.h"

class DB_StageCombatEffect;
class Text;

// What all screens of battle buffs write alike.
class BuffTexts {
 public:
  // How much a buff gives, as its stat is shown: "14%".
  static std::string ValueOf(const DB_StageCombatEffect& row);
  static void SetAll(const std::vector<Ref<Text>>& labels, const std::string& text);
};
