/*
 * Times the pause between a unit's attacks.
 */
#include "battle/units/AttackInfo.h"

#include "engine/core/Time.h"

// At exactly `coolTime` seconds the pause is over.
bool AttackInfo::IsCoolTime() const { return Time::Game() - lastUseTime < coolTime; }
