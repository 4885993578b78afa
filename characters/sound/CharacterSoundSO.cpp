#include "characters/sound/CharacterSoundSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(CharacterSoundSO)
