#pragma once

#include "engine/core/Component.h"
#include "framework/state/BaseState.h"

namespace Orvik {

// Is in one state at a time. The states belong to whoever made them.
class FiniteStateMachine : public Component {
 public:
  Ref<BaseState> currentState;

  // Leaves the current state and enters the next one. Should a listener change the state meanwhile,
  // this change still has the last word.
  void ChangeState(const Ref<BaseState>& nextState);

 protected:
  void OnUpdate() override;

 private:
  // While a change is under way: its old state, which is left only once.
  Ref<BaseState> leaving;
};

}  // namespace Orvik
