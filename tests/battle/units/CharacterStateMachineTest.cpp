/*
 * Drives a unit's state machine frame by frame and notes what it does and in which state it
 * stands. Fighter supplies the tests and deeds that the machine calls, and the flags in it steer
 * the machine. The last test takes the list of due actions by itself and changes it while it runs.
 */
#include <gtest/gtest.h>

#include "battle/units/CharacterStateMachine.h"
#include "characters/units/MoveInfo.h"
#include "tests/FrameTest.h"

using enum CharacterStateType;

namespace {

class Fighter : public Object {
 public:
  bool isNear = false;
  bool isFar = false;
  std::string deeds;
  std::shared_ptr<MoveInfo> move = std::make_shared<MoveInfo>();

  // The order matters: may it strike, strike, is it too far, step.
  CharacterStateMachine::Deeds Deeds() {
    return {{this, [](Fighter& self) { return self.isNear; }},
            {this, [](Fighter& self) { self.deeds += "strike "; }},
            {this, [](Fighter& self) { return self.isFar; }},
            {this, [](Fighter& self) { self.deeds += "step "; }}};
  }
};

class Machines : public FrameTest {
 protected:
  // What it does in a frame, and how it stands then.
  std::string Next() {
    fighter.deeds.clear();
    Frame();
    machine.Update();
    return fighter.deeds + EnumName(machine.nowBehaviourType);
  }
  // Must stand before the machine, whose initializer takes its deeds and its move.
  Fighter fighter;
  CharacterStateMachine machine{CharacterType::Enemy, nullptr, fighter.Deeds(), fighter.move};
};

}  // namespace

TEST_F(Machines, WalkUntilTheyCanStrike) {
  EXPECT_EQ(Next(), "Idle");
  fighter.isFar = true;
  EXPECT_EQ(Next(), "Move");
  // The frame that enters Move takes no step yet; the first comes one frame later.
  EXPECT_EQ(Next(), "step Move");
  fighter.isNear = true;
  // Being near goes before being far, so no step is taken. The state stays Move because this
  // strike only writes a word and does not change it.
  EXPECT_EQ(Next(), "strike strike Move") << "a unit that struck says so by its own test";
  // Puts the next action far off, which holds back one of the two strikes in a frame but not the
  // other.
  machine.resumeActionTime = 1e9;
  EXPECT_EQ(Next(), "strike Move");
  fighter.isNear = fighter.isFar = false;
  EXPECT_EQ(Next(), "Idle");
}

TEST_F(Machines, AStrikeEndsAtItsTimeAndWhatWasStillToComeEndsWithIt) {
  machine.ChangeState(Attack, true, Time::Game() + 0.1);
  int done = 0;
  machine.nowBehaviour().AddSchedule(Time::Game() + 0.05, [&] { ++done; });
  // Due after the strike has ended at 0.1 s; if it ran, done would be 101.
  machine.nowBehaviour().AddSchedule(Time::Game() + 0.2, [&] { done += 100; });
  for (int i = 0; i < 20; ++i) Next();
  EXPECT_EQ(done, 1);
  EXPECT_EQ(machine.nowBehaviourType, Idle);

  // Striking again while striking begins anew.
  int entered = 0;
  machine.Behaviour(Attack).OnEnterSchedule += [&](CharacterState&) { ++entered; };
  machine.ChangeState(Attack, true, Time::Game() + 0.1);
  // Without true, a change to the state it is already in is ignored, so entered stays at 1 here
  // and the 9 s do not count.
  machine.ChangeState(Attack, false, Time::Game() + 9);
  machine.ChangeState(Attack, true, Time::Game() + 0.3);
  EXPECT_EQ(entered, 2);
  for (int i = 0; i < 10; ++i) Next();
  EXPECT_EQ(machine.nowBehaviourType, Attack);
}

TEST_F(Machines, DueActionsMayChangeTheirOwnList) {
  std::string told;
  DueActions actions;
  const auto say = [&](const char* what) { return [&told, what] { told += what; }; };
  actions.Add(0, [&] {
    // Added while the list runs, yet still run in the same pass, after those that were there
    // before.
    actions.Add(0, say("new "));
    actions.Add(5, say("late "));
    told += "first ";
  });
  actions.Add(0, say("second "));
  // Kept under a name so that Remove can find it; one call takes out both entries.
  const Callback<void()> twice = say("never ");
  actions.Add(0, twice);
  actions.Add(0, twice);
  actions.Remove(twice);
  Frame();
  actions.Run();
  EXPECT_EQ(told, "first second new ");
  Frame(0.3);
  // Empties the list from within, which drops the entry behind it and the late one too.
  actions.Add(0, [&] { actions.Reset(); });
  actions.Add(0, say("dropped "));
  actions.Run();
  // 20 * 0.3 = 6 s, by which time the late one would have been due.
  Frames(20, 0.3);
  actions.Run();
  EXPECT_EQ(told, "first second new ");
}
