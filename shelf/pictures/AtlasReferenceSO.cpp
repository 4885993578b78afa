/*
 * Finds a sprite only if the set names it and Sprites has it.
 */
#include "shelf/pictures/AtlasReferenceSO.h"

#include <algorithm>

#include "engine/content/ContentType.h"

DATA_ASSET(AtlasReferenceSO)

SpritePtr AtlasReferenceSO::GetSprite(const std::string& path) const {
  const bool isInAtlas = std::any_of(atlas.begin(), atlas.end(), [&](std::string_view entry) {
    // With "icon_stat_*" the star is cut off, so any path starting with "icon_stat_" passes; other
    // entries must match whole.
    return entry.ends_with('*') ? path.starts_with(entry.substr(0, entry.size() - 1))
                                : path == entry;
  });
  return isInAtlas && Sprites::Has(path) ? Sprites::Get(path) : nullptr;
}
