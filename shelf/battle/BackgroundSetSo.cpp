/*
 * Searches the places from the front, so of two with the same identifier the first is found.
 */
#include "shelf/battle/BackgroundSetSo.h"

#include <algorithm>

#include "battle/field/BackgroundSO.h"
#include "engine/content/ContentType.h"

DATA_ASSET(BackgroundSetSo)

Ref<BackgroundSO> BackgroundSetSo::Get(std::string_view identifier) const {
  const auto found = std::ranges::find_if(
      models, [&](const auto& place) { return place->identifier == identifier; });
  return found == models.end() ? nullptr : *found;
}
