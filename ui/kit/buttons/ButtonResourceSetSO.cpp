#include "ui/kit/buttons/ButtonResourceSetSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"

DATA_ASSET(ButtonResourceSetSO)

const ButtonResourceSet& ButtonResourceSetSO::GetSprite(ButtonType type) const {
  const auto found = std::ranges::find(currencySpriteNameSets, type, &ButtonResourceSet::type);
  return found == currencySpriteNameSets.end() ? currencySpriteNameSets.at(0) : *found;
}
