/*
 * Asks the atlases in their listed order, so the first that yields a sprite wins; empty references
 * are passed over.
 */
#include "shelf/pictures/SpriteResourceSet.h"

#include "engine/content/ContentType.h"

DATA_ASSET(SpriteResourceSet)

SpritePtr SpriteResourceSet::GetSprite(const std::string& spriteName) const {
  for (const auto& atlas : atlases)
    if (const SpritePtr sprite = atlas ? atlas->GetSprite(spriteName) : nullptr) return sprite;
  return nullptr;
}
