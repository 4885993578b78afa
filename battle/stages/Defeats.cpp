#include "battle/stages/Defeats.h"

#include <map>

#include "battle/stages/StageModel.h"
#include "engine/core/PerRun.h"
#include "game/stats/StatusConnector.h"

namespace {

// So much stronger he may well win.
constexpr double enough = 1.15;

PerRun<std::map<DungeonType, double>> powers;

double Power() { return StatusConnector::GetBattlePower().ToDouble(); }

}  // namespace

void Defeats::Note(DungeonType type, StageResult result) {
  if (result == StageResult::Lose)
    (*powers)[type] = Power();
  else if (result == StageResult::Win)
    powers->erase(type);
}

bool Defeats::IsTooWeak(DungeonType type) {
  const auto lost = powers->find(type);
  return lost != powers->end() && Power() < lost->second * enough;
}
