/*
 * Drives a state machine through changes and schedules and compares the order of events with a
 * string. Each of the three states writes its entering and leaving into that string, and scheduled
 * actions add their own words. Schedules belong to a state and run as frames pass while it is
 * current. Tests clear the string when the setup is of no interest.
 */
#include "engine/core/Log.h"
#include "framework/state/FiniteStateMachine.h"
#include "tests/FrameTest.h"

namespace {

using Orvik::BaseState;

class StateMachine : public FrameTest {
 protected:
  StateMachine() {
    Listen(idle, "idle");
    Listen(fight, "fight");
    Listen(win, "win");
  }
  void Listen(BaseState& state, const std::string& name) {
    state.OnEnter +=
        [this, name](const Ref<BaseState>& left) { told += (left ? "+" : "first +") + name + " "; };
    state.OnExit += [this, name](const Ref<BaseState>&) { told += "-" + name + " "; };
  }

  std::string told;
  BaseState idle, fight, win;
  Orvik::FiniteStateMachine& machine =
      SceneObject::Create("battle").Add<Orvik::FiniteStateMachine>();
};

TEST_F(StateMachine, LeavesOneStateAndEntersTheNext) {
  machine.ChangeState(&idle);
  machine.ChangeState(&idle);
  EXPECT_EQ(told, "first +idle ");
  machine.ChangeState(&fight);
  EXPECT_EQ(told, "first +idle -idle +fight ");
  EXPECT_THROW(machine.ChangeState(nullptr), std::invalid_argument);
  EXPECT_EQ(machine.currentState.Get(), &fight);
}

TEST_F(StateMachine, AChangeWithinAChangeIsOverriddenByTheOuterOne) {
  machine.ChangeState(&idle);
  const Callback<void(const Ref<BaseState>&)> interfere = [&](const Ref<BaseState>&) {
    machine.ChangeState(&win);
  };
  idle.OnExit += interfere;
  machine.ChangeState(&fight);
  EXPECT_EQ(machine.currentState.Get(), &fight);
  // Leaving idle logs first, then the inner change enters win. The outer change goes on to fight
  // without leaving win, so no "-win" appears.
  EXPECT_EQ(told, "first +idle -idle +win +fight ");

  told.clear();
  idle.OnEnter += interfere;
  machine.ChangeState(&idle);
  EXPECT_EQ(machine.currentState.Get(), &idle);
  EXPECT_EQ(told, "-fight +idle +win ");
}

TEST_F(StateMachine, SchedulesRunWhenTheirTimeHasComeAndTheirConditionHolds) {
  machine.ChangeState(&fight);
  fight.AddSchedule(0.04, [&] { told += "late "; });
  fight.AddSchedule(
      0.02, [&] { told += "refused "; }, [] { return false; });
  fight.AddSchedule(0.02, [&] { throw std::runtime_error("broken"); });
  fight.AddSchedule(0.02, [&] { told += "early "; });
  told.clear();
  LogCapture log;
  Frame();
  EXPECT_EQ(told, "early ");
  // Only the late one is left: a schedule whose condition fails when due is dropped, not kept for
  // a later frame.
  EXPECT_EQ(fight.schedules.size(), 1u);
  Frames(3);
  EXPECT_EQ(told, "early late ");
  EXPECT_EQ(log.Count(LogLevel::Error, "broken"), 1) << "a failed one is not tried again";
}

TEST_F(StateMachine, AnActionThatChangesTheListTakesNobodyElsesPlace) {
  machine.ChangeState(&fight);
  const Callback<void()> doomed = [&] { told += "doomed "; };
  fight.AddSchedule(5, doomed);
  fight.AddSchedule(0, [&] {
    fight.RemoveSchedule(doomed);
    fight.AddSchedule(0.05, [&] { told += "follower "; });
  });
  fight.AddSchedule(0.05, [&] { told += "neighbour "; });
  told.clear();
  Frames(5);
  // The follower was added a frame later than the neighbour with the same delay, so it comes
  // second. Removing doomed in the middle of the pass must not make the neighbour be skipped.
  EXPECT_EQ(told, "neighbour follower ");
}

TEST_F(StateMachine, AnActionThatSchedulesItselfForNowRunsOnceAFrame) {
  machine.ChangeState(&fight);
  told.clear();
  const std::function<void()> again = [&] {
    told += "again ";
    fight.AddSchedule(0, again);
  };
  again();
  Frames(2);
  // The first word is from the direct call, the others from one run in each of two frames; what is
  // added during a pass waits for the next.
  EXPECT_EQ(told, "again again again ");
}

TEST_F(StateMachine, LeavingAStateDropsWhatWasScheduledInIt) {
  machine.ChangeState(&fight);
  fight.AddSchedule(0, [&] { machine.ChangeState(&win); });
  fight.AddSchedule(0, [&] { told += "never "; });
  Frame();
  machine.ChangeState(&fight);
  Frames(3);
  // The change to win drops the second action though it was due in the same frame, and entering
  // fight again does not bring it back.
  EXPECT_EQ(told, "first +fight -fight +win -win +fight ");
}

}  // namespace
