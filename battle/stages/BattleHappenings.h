#pragma once

#include "engine/core/Answers.h"
#include "engine/core/OrderedMap.h"

class BaseBattle;

// What battles tell. The file beside a screen answers, and leads on with the battle's own calls:
//
//   ANSWERS(BattleWon, ShowVictory)
//
// Where nobody answers, a battle goes on by itself.

// All that it has earned is the player's already.
struct BattleWon {
  BaseBattle& battle;
  const OrderedMap<int64_t>& rewards;
  // For so many seconds the field is worth seeing: the last foe falls, the hero strikes his pose.
  double openField = 0;
};

// The hero fell, the time was up, or the player gave up.
struct BattleLost {
  BaseBattle& battle;
};

// The world boss cannot be beaten: what counts is how much it was hit.
struct WorldBossFought {
  BaseBattle& battle;
  double damage;
  // Of the week so far, without this one.
  double best;
};
