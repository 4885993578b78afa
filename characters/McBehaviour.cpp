/*
 * Answers the cheat with NotBuiltYet alone, whatever value it is given.
 */
#include "characters/McBehaviour.h"

#include "engine/core/Log.h"

void McBehaviour::Cheat(E_BattleCheat) { NotBuiltYet("McBehaviour::Cheat"); }
