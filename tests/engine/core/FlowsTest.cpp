#include <gtest/gtest.h>

#include <optional>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "engine/driver/Driver.h"

namespace {

class Flows : public testing::Test {
 protected:
  Driver game;
};

// Notes what its flows do, also after it has been destroyed.
class Walker : public Component {
 public:
  static inline std::string notes;
  std::string name = "walker";
  CancelSource cancel;

  Task<> Walk() {
    notes += "a";
    co_await Delay(0);
    notes += "b";
    co_await Delay(1, cancel);
    notes += name;
  }
  Task<int> Ask() {
    co_await NextFrame();
    co_return 42;
  }
  Task<> Fail() {
    co_await NextFrame();
    throw std::runtime_error("lost the way");
  }
  Task<> Lead() { co_await Fail(); }
  Task<> Look() const {
    co_await NextFrame();
    notes += name;
  }
};

}  // namespace

TEST_F(Flows, RunAtOnceUpToTheFirstWaitAndEvenNoTimeIsALaterFrame) {
  Walker& walker = SceneObject::Create("walker").Add<Walker>();
  Walker::notes.clear();
  walker.Walk().Forget();
  EXPECT_EQ(Walker::notes, "a");
  game.Frame();
  EXPECT_EQ(Walker::notes, "ab");
  game.Run(0.9);
  EXPECT_EQ(Walker::notes, "ab");
  game.Run(0.2);
  EXPECT_EQ(Walker::notes, "abwalker");
}

TEST_F(Flows, KeepTheMemoryOfTheirComponent) {
  Walker& walker = SceneObject::Create("walker").Add<Walker>();
  Walker::notes.clear();
  walker.Walk().Forget();
  walker.Look().Forget();
  const std::string name = ", a name too long to stand inside of a text";
  walker.name = name;
  walker.Owner().DestroyNow();
  game.Run(1.5);
  EXPECT_EQ(Walker::notes, "ab" + name + name);
}

TEST_F(Flows, CanBeDroppedByAnybodyAtAnyTime) {
  Walker& walker = SceneObject::Create("walker").Add<Walker>();
  const auto wait = [](Task<>& task) -> Task<> { co_await task; };
  {  // The one that is waited for.
    std::optional task = walker.Look();
    Task<> waiting = wait(*task);
    task.reset();
    game.Frame();
    EXPECT_FALSE(waiting.IsDone());
  }
  {  // The one that waits.
    Task<> task = walker.Look();
    std::optional waiting = wait(task);
    waiting.reset();
    game.Frame();
    EXPECT_TRUE(task.IsDone());
  }
  {  // Itself, by its own condition.
    std::optional<Task<>> task;
    int steps = 0;
    const auto drop = [](std::optional<Task<>>& task, int& steps) -> Task<> {
      const std::string own = "a text of its own that needs memory";
      co_await WaitUntil([&] { return task.reset(), ++steps, !own.empty(); });
      ++steps;
    };
    task = drop(task, steps);
    game.Frame();
    EXPECT_EQ(steps, 2);
  }
}

TEST(FlowsOfTwoRuns, DoNotMeet) {
  class Clock : public Component {
   public:
    std::optional<Task<>> ticking;
    Task<> Tick(int& ticks) {
      while (true) {
        co_await NextFrame();
        ++ticks;
      }
    }
  };
  int ticks = 0;
  {
    Driver game;
    Clock& clock = SceneObject::Create("clock").Add<Clock>();
    clock.ticking = clock.Tick(ticks);
    game.Frame();
  }
  Driver game;
  game.Frame();
  EXPECT_EQ(ticks, 1);
}

TEST_F(Flows, ASecondIsSixtyFramesHoweverLateInTheDay) {
  int seconds = 0;
  const auto count = [](int& seconds) -> Task<> {
    while (true) {
      co_await Delay(1);
      ++seconds;
    }
  };
  count(seconds).Forget();
  for (int i = 0; i < 60 * 600; ++i) game.Frame();
  EXPECT_EQ(seconds, 600);
}

TEST_F(Flows, EndSilentlyAtTheirWaitWhenCancelled) {
  Walker& walker = SceneObject::Create("walker").Add<Walker>();
  Walker::notes.clear();
  walker.cancel.Cancel();  // There is none yet.
  walker.cancel.Renew();
  walker.Walk().Forget();
  game.Frame();
  const CancelSource source = walker.cancel;
  walker.cancel.Release();
  LogCapture log;
  game.Run(0.5);
  source.Cancel();
  source.Cancel();
  game.Run(1);
  EXPECT_EQ(Walker::notes, "ab");
  EXPECT_TRUE(log.Lines().empty());
}

TEST_F(Flows, FailuresAreLoggedWithTheFlowsTheyWentThrough) {
  Walker& walker = SceneObject::Create("walker").Add<Walker>();
  LogCapture log;
  walker.Lead().Forget();
  game.Run(0.1);
  ASSERT_EQ(log.Lines().size(), 1u);
  EXPECT_NE(log.Lines()[0].text.find("lost the way"), std::string::npos);
#ifndef __clang__  // It hides the names of flows.
  EXPECT_NE(log.Lines()[0].text.find("Walker::Fail < "), std::string::npos);
  EXPECT_NE(log.Lines()[0].text.find("Walker::Lead: lost the way"), std::string::npos);
#endif
}

TEST_F(Flows, WaitForAllAndForWhatOthersBringAbout) {
  Walker& walker = SceneObject::Create("walker").Add<Walker>();
  const Completion<int> answer;
  int sum = 0;
  const auto add = [](Task<int> task, int& sum) -> Task<> { sum += co_await std::move(task); };
  const auto all = [](std::vector<Task<>> tasks, int& sum) -> Task<> {
    co_await WhenAll(std::move(tasks));
    sum *= 10;
  };
  std::vector<Task<>> tasks;
  tasks.push_back(add(walker.Ask(), sum));
  tasks.push_back(add(answer.Wait(), sum));
  all(std::move(tasks), sum).Forget();
  game.Run(0.1);
  EXPECT_EQ(sum, 42);
  answer.Set(8);
  answer.Set(9);
  game.Run(0.1);
  EXPECT_EQ(sum, 500);
}

TEST_F(Flows, WaitUntilLooksAtTheValuesOfEachFrameFromTheNextOneOn) {
  int looks = 0;
  bool isOpen = true;
  const auto pass = [](int& looks, bool& isOpen) -> Task<> {
    co_await WaitUntil([&] { return ++looks, isOpen; });
    isOpen = false;
  };
  pass(looks, isOpen).Forget();
  EXPECT_EQ(looks, 0);
  game.Frame();
  EXPECT_EQ(looks, 1);
  EXPECT_FALSE(isOpen);
}

TEST_F(Flows, RealWaitsAndFramesGoOnWhileGameTimeStands) {
  int frames = 0;
  bool isGameOver = false, isRealOver = false;
  const auto count = [](int& frames) -> Task<> {
    while (true) {
      co_await NextFrame();
      ++frames;
    }
  };
  const auto waitGame = [](bool& isOver) -> Task<> {
    co_await Delay(0.1);
    isOver = true;
  };
  const auto waitReal = [](bool& isOver) -> Task<> {
    co_await DelayReal(0.1);
    isOver = true;
  };
  count(frames).Forget();
  Time::SetScale(0);
  waitGame(isGameOver).Forget();
  waitReal(isRealOver).Forget();
  game.Run(1);
  EXPECT_EQ(frames, 60);
  EXPECT_TRUE(isRealOver);
  EXPECT_FALSE(isGameOver);
  Time::SetScale(0.01);
  game.Frame();
  EXPECT_NEAR(Time::Delta(), 0.01 / 60, 1e-12);
}

TEST_F(Flows, NoSpeedOfGameTimeStopsTheGame) {
  for (const double speed : {1e300, HUGE_VAL, -1.0, double{NAN}}) {
    Time::SetScale(speed);
    game.Frame();
    EXPECT_TRUE(Time::Delta() >= 0 && Time::Delta() < 10) << speed;
  }
}

TEST_F(Flows, WhoeverSlowsGameTimeEndsOnlyWhatIsHis) {
  struct Holder : Component {};
  auto& pause = SceneObject::Create("pause").Add<Holder>();
  auto& beast = SceneObject::Create("beast").Add<Holder>();
  Time::SetScale(2);
  Time::SetFactor(beast, 0.5);
  Time::SetFactor(beast, 0.01);
  EXPECT_DOUBLE_EQ(Time::Scale(), 0.02);
  Time::SetFactor(pause, 0);
  Time::SetFactor(beast, 1);
  EXPECT_EQ(Time::Scale(), 0);
  Time::SetFactor(beast, 0.01);
  Time::SetFactor(pause, 1);
  EXPECT_DOUBLE_EQ(Time::Scale(), 0.02);
  beast.Owner().DestroyNow();
  EXPECT_EQ(Time::Scale(), 2);

  Time::SetFactor(pause, 0);
  Time::SetScale(1);
  EXPECT_EQ(Time::Scale(), 1) << "a battle that ends leaves nothing behind";
}

TEST_F(Flows, FixedStepsFollowGameTimeWhateverTheFrameRate) {
  int steps = 0;
  const auto count = [](int& steps) -> Task<> {
    while (true) {
      co_await NextFixedStep();
      ++steps;
    }
  };
  count(steps).Forget();
  for (int i = 0; i < 10; ++i) game.Frame(0.1);
  EXPECT_EQ(steps, 50);
}

TEST_F(Flows, AWaitForAFixedStepEndsInALaterOne) {
  class Stepper : public Component {
   public:
    int steps = 0, ended = 0;

   protected:
    void OnFixedUpdate() override {
      if (++steps == 2) WaitForOne().Forget();
    }

   private:
    Task<> WaitForOne() {
      co_await NextFixedStep();
      ended = steps;
    }
  };
  const auto& stepper = SceneObject::Create("stepper").Add<Stepper>();
  game.Frame(0.1);
  EXPECT_EQ(stepper.ended, 3);
}

TEST(Events, LetGoOfAMethodFromTheBaseOrTheSubclass) {
  struct Base : Object {
    void Hear() {}
  };
  struct Derived : Base {};
  Derived listener;
  Event<> event;
  event += {static_cast<Base*>(&listener), &Base::Hear};
  event -= {&listener, &Derived::Hear};
  EXPECT_TRUE(event.IsEmpty());
}

TEST(Events, CallWhoWasOnTheListWhenTheyWereRaised) {
  class Listener : public Object {
   public:
    void Hear(int number) { heard += std::to_string(number); }
    void Break(int) { throw std::runtime_error("deaf"); }
    std::string heard;
  };
  Listener listener;
  Event<int> event;
  const Callback<void(int)> hear{&listener, &Listener::Hear};
  event += {&listener, &Listener::Break};
  event += {&listener, [&](Listener&, int) { event -= hear; }};
  event += hear;
  event += hear;
  {
    LogCapture log;
    event(1);
    EXPECT_TRUE(log.Has(LogLevel::Error, "deaf"));
    EXPECT_EQ(listener.heard, "11");
    event(2);
    EXPECT_EQ(listener.heard, "112");
  }
  {
    Listener shortLived;
    event.Clear();
    event += {&shortLived, &Listener::Hear};
  }
  event(3);
  EXPECT_TRUE(event.IsEmpty());
}
