#include "ui/framework/items/ResourceManager.h"

#include "characters/animation/CharacterSpineLoaderSO.h"

Ref<CharacterSpineSO> ResourceManager::GetCharacter(std::string_view identifier) {
  return CharacterSpineLoaderSO::GetSpine(identifier);
}
