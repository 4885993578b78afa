/*
 * Links every living run state into one list, which Renew walks to make each drop its value.
 */
#include "engine/core/PerRun.h"

namespace {

// Set before any constructor runs, so static states of all source files can link themselves in
// whatever their order.
RunState* latest = nullptr;

}  // namespace

RunState::RunState() : next(latest) { latest = this; }

RunState::~RunState() {
  RunState** link = &latest;
  while (*link != this) link = &(*link)->next;
  *link = next;
}

void RunState::Renew() {
  for (RunState* state = latest; state; state = state->next) state->Drop();
}
