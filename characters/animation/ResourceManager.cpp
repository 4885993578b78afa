#include "characters/animation/ResourceManager.h"

#include "characters/animation/CharacterSpineLoaderSO.h"

Ref<CharacterSpineSO> ResourceManager::GetCharacter(std::string_view identifier) {
  return CharacterSpineLoaderSO::GetSpine(identifier);
}
