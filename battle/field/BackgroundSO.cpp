#include "battle/field/BackgroundSO.h"

#include <algorithm>

#include "battle/field/Scenery.h"

DATA_ASSET(BackgroundSO)

namespace {

constexpr int stagesInOneLight = 10;

}  // namespace

void BackgroundSO::Dress(Scenery& scenery) const {
  if (!sky.empty()) scenery.Borrow("sky", sky);
  if (!landmarks.empty())
    for (const char* part : {"mid", "near"}) scenery.Borrow(part, landmarks);
  scenery.SetLight(scenery.light * light);
}

const std::string& BackgroundSO::NameAt(int stage) const {
  const int change = std::min((stage - 1) / stagesInOneLight, static_cast<int>(later.size()));
  return change > 0 ? later[static_cast<size_t>(change) - 1] : Name();
}
