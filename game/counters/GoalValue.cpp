/*
 * Looks a requirement up in Goal::all and calls the first match's reader.
 */
#include "game/counters/GoalValue.h"

int64_t GoalValue(E_Requirement requirement) {
  for (const Goal& goal : Goal::all)
    if (goal.requirement == requirement) return goal.read(goal.name);
  return 0;
}
