/*
 * Installs the build's configuration and picks pet positions by the number of pets.
 */
#include "game/root/GameConfig.h"

#include "engine/content/ContentType.h"
#include "game/root/GachaTreasureConfig.h"

DATA_ASSET(GameConfig)

void GameConfig::Set() {
  instance = this;
  // This reads the treasure tables, so Set has to wait until they are loaded.
  gachaTreasureConfig = std::make_shared<GachaTreasureConfig>();
}

const PetPosition* GameConfig::GetPetPosition(int petCount) const {
  for (const PetPosition& position : petPositions)
    if (position.petCount == petCount) return &position;
  return petPositions.empty() ? nullptr : &petPositions.front();
}
