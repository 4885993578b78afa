/*
 * Checks what a pool does to the objects that it lends out again and again. One use lasts from Get
 * to Release; handles, callbacks, tweens and flows begun in it must end with it, although the
 * object itself lives on and soon serves the next use. What the wolf ties in its own creation and
 * start hooks must last through all uses. Its notes and its count of howls show which code still
 * ran.
 */
#include <gtest/gtest.h>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Pool.h"
#include "engine/core/Wait.h"
#include "engine/driver/Driver.h"
#include "engine/motion/Tween.h"

namespace {

class Wolf : public Component {
 public:
  Ref<SceneObject> shadow;
  std::string notes;
  Event<> onHowl;
  int howls = 0;

  void Howl() { ++howls; }
  // Writes down what becomes of it.
  Task<> Sleep(std::string name) {
    // Its destructor runs whether the flow finishes or is ended while it waits. So "nap slept, nap
    // over" means a full sleep, and "nap over" alone one that was cut off.
    struct Awake {
      Wolf& wolf;
      std::string name;
      ~Awake() { wolf.notes += name + " over, "; }
    } awake{*this, name};
    co_await Delay(1);
    notes += name + " slept, ";
  }
  Task<> Dream() {
    co_await Sleep("dream");
    notes += "woke, ";
  }
  // Only refers to the other task, so ending this flow leaves that one running.
  Task<> WaitFor(Task<>& other) {
    co_await other;
    notes += "waited, ";
  }
  Task<> Vanish(Pool<Wolf>& pack) {
    // Gives the wolf back and then yields false, so the wait is never fulfilled and "back" can
    // never be written.
    co_await WaitUntil([&] { return pack.Release(*this), false; });
    notes += "back, ";
  }

 protected:
  void OnCreate() override { onHowl += {this, &Wolf::Howl}; }
  // Runs once for each wolf, not once for each use. With the tie from OnCreate that makes two, so
  // one howl counts as 2.
  void OnStart() override {
    shadow = Owner().FindChild("shadow");
    onHowl += {this, &Wolf::Howl};
  }
};

class Pools : public testing::Test {
 protected:
  // Declared before the pool, so it is made first and outlives it.
  Driver game;
  Pool<Wolf> pack{[] {
    SceneObject& object = SceneObject::Create("wolf");
    SceneObject::Create("shadow", &object);
    return &object.Add<Wolf>();
  }};
};

}  // namespace

TEST_F(Pools, WhatIsTiedToOneUseEndsWithIt) {
  Wolf& wolf = pack.Get();
  // Lets OnStart run, without which the shadow would still be an empty handle.
  game.Frame();
  SceneObject& shadow = *wolf.shadow;
  const Ref<Wolf> target = &wolf;
  const Ref<Component> sameTarget = target;
  const Callback<void()> howl{&wolf, &Wolf::Howl};
  wolf.onHowl += howl;
  const Tween walk = Tween::Move(wolf, {10, 0, 0}, 1);
  const Tween fade = Tween::Fade(shadow, 0, 1);
  Tween::Call(0.5, howl);
  game.Run(0.1);
  pack.Release(wolf);
  // The same wolf comes back, so the old handles must be empty though their object is alive.
  ASSERT_EQ(&pack.Get(), &wolf);
  const float x = wolf.Owner().Position().x;
  // Long enough for the walk, the fade and the call at 0.5 to show if they had survived.
  game.Run(2);
  EXPECT_FALSE(target);
  EXPECT_FALSE(sameTarget);
  EXPECT_FALSE(howl);
  EXPECT_FALSE(walk.IsRunning() || fade.IsRunning());
  EXPECT_EQ(wolf.Owner().Position().x, x);
  EXPECT_EQ(wolf.howls, 0);
  EXPECT_TRUE(Ref<Wolf>(&wolf));
}

TEST_F(Pools, WhatIsTiedOnceLastsThroughAllUses) {
  Wolf& wolf = pack.Get();
  for (int use = 0; use < 3; ++use) {
    game.Frame();
    pack.Release(wolf);
    pack.Get();
  }
  wolf.onHowl();
  EXPECT_EQ(wolf.howls, 2);
  EXPECT_TRUE(wolf.shadow);
  // Also when one use ties it and another lets go.
  wolf.onHowl -= {&wolf, &Wolf::Howl};
  wolf.onHowl -= {&wolf, &Wolf::Howl};
  EXPECT_TRUE(wolf.onHowl.IsEmpty());
}

TEST_F(Pools, FlowsOfOneUseEndWhereTheyWaitBeforeTheNextBegins) {
  Wolf& wolf = pack.Get();
  LogCapture log;
  wolf.Dream().Forget();
  // Captures nothing and takes the wolf as a parameter, since a flow keeps its parameters while it
  // waits, but not the captures of its lambda.
  const Callback<void()> nap{&wolf, [](Wolf& self) -> Task<> { co_await self.Sleep("nap"); }};
  nap();
  game.Run(0.5);
  pack.Release(wolf);
  EXPECT_EQ(std::exchange(wolf.notes, ""), "dream over, nap over, ");
  pack.Get().Sleep("next").Forget();
  // Also passes the moment at which the two earlier sleeps would have ended.
  game.Run(2);
  EXPECT_EQ(wolf.notes, "next slept, next over, ");
  EXPECT_TRUE(log.Lines().empty());
}

TEST_F(Pools, AWolfThatIsDestroyedInUseDoesNothingMore) {
  Wolf& wolf = pack.Get();
  const Task<> sleep = wolf.Sleep("nap");
  game.Run(0.5);
  wolf.Owner().DestroyNow();
  game.Frame();
  EXPECT_TRUE(sleep.IsDone());
}

TEST_F(Pools, AFlowThatAWolfWaitsForGoesOnWithoutIt) {
  Wolf &wolf = pack.Get(), &other = pack.Get();
  Task<> sleep = other.Sleep("other");
  wolf.WaitFor(sleep).Forget();
  game.Run(0.5);
  pack.Release(wolf);
  // The other's sleep ends at 1, within this run, yet must not wake the wolf that waited.
  game.Run(1);
  EXPECT_EQ(other.notes, "other slept, other over, ");
  EXPECT_EQ(wolf.notes, "");
}

TEST_F(Pools, AConditionMayEndTheUseThatItIsAskedIn) {
  Wolf& wolf = pack.Get();
  wolf.Vanish(pack).Forget();
  game.Run(0.1);
  EXPECT_EQ(wolf.notes, "");
  EXPECT_EQ(pack.CountUnused(), 1);
}

TEST_F(Pools, HandOutWhatIsThereAndTakeNothingTwice) {
  Wolf &first = pack.Get(), &second = pack.Get();
  EXPECT_NE(&first, &second);
  pack.Release(second);
  EXPECT_THROW(pack.Release(second), std::logic_error);
  pack.Release(first);
  // Destroyed while it lies unused, so Get has to pass it over and hand out the second.
  first.Owner().Destroy();
  EXPECT_EQ(&pack.Get(), &second);
  pack.Release(second);
  second.Owner().DestroyNow();
  // Both are gone by now, so this is a new wolf.
  EXPECT_EQ(pack.Get().howls, 0);
  EXPECT_EQ(pack.CountUnused(), 0);
}

// As an effect does that flies under its target for a while.
TEST_F(Pools, OneThatStandsUnderAnotherHasItsOwnUse) {
  Wolf &mother = pack.Get(), &cub = pack.Get();
  cub.Owner().SetParent(&mother.Owner());
  const Ref<Wolf> target = &cub;
  pack.Release(mother);
  EXPECT_TRUE(target);
  pack.Release(cub);
  EXPECT_FALSE(target);
}

TEST_F(Pools, WhatIsDestroyedInItsLastFrameOfUseIsGoneForGood) {
  Wolf& wolf = pack.Get();
  // Takes effect only when the frame ends, after the wolf has been given back; the pool must not
  // restore the shadow.
  wolf.Owner().FindChild("shadow")->Destroy();
  pack.Release(wolf);
  game.Frame();
  EXPECT_TRUE(wolf.Owner().Children().empty());
}
