/*
 * Raises the old state's exit event, then the new one's enter event, and stores the new state
 * last, so enter listeners still find the old one in currentState.
 */
#include "framework/state/FiniteStateMachine.h"

#include <stdexcept>

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(FiniteStateMachine)

void FiniteStateMachine::ChangeState(const Ref<BaseState>& nextState) {
  if (!nextState) throw std::invalid_argument("there is no state to change to");
  if (nextState == currentState) return;
  // Listeners may change the state, or destroy the next one.
  const Ref<BaseState> next = nextState, left = currentState, leftBefore = leaving;
  if (left && left != leaving) {
    leaving = left;
    left->OnExit(next);
  }
  // An exit listener may have changed currentState, and the next state is told of that one.
  if (next) next->OnEnter(Ref<BaseState>(currentState));
  currentState = next;
  leaving = leftBefore;
}

void FiniteStateMachine::OnUpdate() {
  if (currentState && currentState->hasUpdate) currentState->OnUpdate();
}

}  // namespace Orvik
