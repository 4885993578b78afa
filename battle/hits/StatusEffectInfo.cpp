/*
 * Turns a duration into a fixed end time when the effect is built.
 */
#include "battle/hits/StatusEffectInfo.h"

#include "engine/core/Time.h"

StatusEffectInfo::StatusEffectInfo(std::string attackerId, float duration)
    : Identifier(std::move(attackerId)), Duration(duration), EndTime(Time::Game() + duration) {}
