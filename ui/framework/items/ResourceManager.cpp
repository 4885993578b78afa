#include "ui/framework/items/ResourceManager.h"

#include "engine/core/Log.h"

Ref<CharacterSpineSO> ResourceManager::GetCharacter(std::string_view) {
  return NotBuiltYet("the figures' catalogue"), nullptr;
}
