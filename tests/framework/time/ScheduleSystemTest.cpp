/*
 * Runs the schedule service under a Driver and notes which actions came, and in what order. A
 * Diary collects one letter for each call, and Take empties it, so every check covers only the
 * time since the last one. Dated schedules, regular ticks, per-frame actions, game-time schedules
 * and a queue for other threads are covered. Several tests let actions remove, move or add
 * schedules, set the clock or end the service while others are due in the same pass. A short test
 * of the RepeatWorker closes the file.
 */
#include <gtest/gtest.h>

#include <functional>
#include <random>
#include <thread>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "framework/time/ScheduleSystem.h"

using Orvik::Schedule;
using Orvik::ScheduleSystem;

namespace {

// Notes what is called on it.
class Diary : public Object {
 public:
  std::string notes;

  void Second() { notes += 's'; }
  void Minute() { notes += 'm'; }
  void Hour() { notes += 'h'; }
  void Day() { notes += 'd'; }
  void Fail() {
    // Notes the call before throwing, so that a test sees that the action ran even though it
    // failed.
    notes += 'f';
    throw std::runtime_error("spilled the ink");
  }
  std::string Take() { return std::exchange(notes, ""); }
};

class Schedules : public testing::Test {
 protected:
  // Noon in London.
  Schedules() { SetClock(Date(2026, 5, 6, 12)); }

  void SetClock(Date date) { DateTimeUtil::SetServerTime(date); }
  // Asks for the instance each time, because some tests start another Driver or destroy the
  // service.
  static ScheduleSystem& System() { return ScheduleSystem::Instance(); }
  static Date In(double seconds) { return DateTimeUtil::Now() + Duration::OfSeconds(seconds); }

  Driver game;
  // Declared after the Driver, so it is destroyed first, while the service that may still hold its
  // actions is alive.
  Diary diary;
};

}  // namespace

TEST_F(Schedules, TicksCallDayHourMinuteAndSecondInThisOrder) {
  // Added in the reverse of the expected order, so that the order of the notes cannot come from
  // the order of adding.
  System().AddScheduleForSecond({&diary, &Diary::Second});
  System().AddScheduleForMinute({&diary, &Diary::Minute});
  System().AddScheduleForHour({&diary, &Diary::Hour});
  System().AddScheduleForDay({&diary, &Diary::Day});
  game.Run(1.1);
  EXPECT_EQ(diary.Take(), "dhms") << "the first check finds everything new";
  game.Run(1);
  EXPECT_EQ(diary.Take(), "s");
  // One second before midnight in Korea.
  SetClock(Date(2026, 5, 6, 14, 59, 59));
  // The leap of the clock itself sets off ticks; half a second lets them pass and Take throws them
  // away before midnight is crossed.
  game.Run(0.5);
  diary.Take();
  game.Run(1);
  EXPECT_EQ(diary.Take(), "dhms");
  SetClock(Date(2026, 5, 6, 16, 59, 59));
  game.Run(0.5);
  diary.Take();
  game.Run(1);
  // In Korea it is now 02:00, so a new hour begins but no new day.
  EXPECT_EQ(diary.Take(), "hms");
}

TEST_F(Schedules, NothingFallsSilentWhenTheClockIsSetBack) {
  const struct {
    const char* how;
    std::function<void()> setBack;
  } cases[] = {
      {"by the server", [&] { SetClock(DateTimeUtil::Now() - Duration::OfDays(1)); }},
      {"by the player", [] { Time::ShiftDevice(-86400); }},
      {"by the player and at once by the server",
       [&] {
         Time::ShiftDevice(-86400);
         SetClock(DateTimeUtil::Now() + Duration::OfSeconds(0.1));
       }},
  };
  for (const auto& [how, setBack] : cases) {
    SCOPED_TRACE(how);
    // Here no server has told the time.
    Driver game;
    Diary reader;
    System().AddScheduleForSecond({&reader, &Diary::Second});
    // First due after half a second and then every second, so it falls between the ticks and can
    // be counted on its own.
    System().AddSchedule(In(0.5), {&reader, &Diary::Hour}, 1);
    game.Run(2.1);
    reader.Take();
    // Already due but not yet run when the clock goes back, which must not put it off by a day.
    System().AddSchedule(DateTimeUtil::Now(), {&reader, &Diary::Minute});
    setBack();
    game.Run(0.05);
    EXPECT_EQ(std::erase(reader.notes, 'm'), 1u) << "what was due stays due";
    reader.Take();
    // Three seconds after the change, both the tick and the repeating schedule must have come
    // three times, as if the clock had never moved.
    game.Run(3);
    EXPECT_EQ(std::erase(reader.notes, 's'), 3u);
    EXPECT_EQ(std::erase(reader.notes, 'h'), 3u) << "what repeats goes on";
  }
}

TEST_F(Schedules, AnActionMaySetTheClock) {
  const auto moved = System().AddSchedule(In(1), {&diary, &Diary::Minute});
  // The first action sets the clock back by a day in the middle of a pass. The two behind it were
  // due by the old clock and still run, while the moved one counts its ten seconds from the new
  // time.
  System().AddSchedule(DateTimeUtil::Now(), {&diary, [&](Diary& self) {
                                               self.notes += '1';
                                               SetClock(Date(2026, 5, 5, 12));
                                               System().ModifyScheduleDate(moved, In(10));
                                             }});
  System().AddSchedule(DateTimeUtil::Now(), {&diary, &Diary::Hour}, 60);
  System().AddSchedule(DateTimeUtil::Now(), {&diary, &Diary::Second});
  // Nine seconds are short of the ten the schedule was moved to; the two more below take it past
  // them.
  game.Run(9);
  EXPECT_EQ(diary.Take(), "1hs");
  game.Run(2);
  EXPECT_EQ(diary.Take(), "m");
}

TEST_F(Schedules, AFailingActionStopsNothingElse) {
  LogCapture log;
  System().AddScheduleForSecond({&diary, &Diary::Fail});
  System().AddScheduleForSecond({&diary, &Diary::Second});
  System().AddSchedule(In(0.5), {&diary, &Diary::Fail});
  System().AddSchedule(In(0.5), {&diary, &Diary::Minute});
  System().AddUpdateAction({&diary, &Diary::Fail});
  System().queue.Enqueue({&diary, &Diary::Hour});
  game.Frame();
  game.Frame();
  // The update action fails in both frames and the queued one comes in between, so a failure
  // neither removes an action nor holds up the queue.
  EXPECT_EQ(diary.Take(), "fhf");
  System().RemoveUpdateAction({&diary, &Diary::Fail});
  game.Run(0.9);
  EXPECT_EQ(diary.Take(), "fm");
  game.Run(2);
  // The failing tick comes before the good one in each of the two seconds and stays subscribed
  // after throwing.
  EXPECT_EQ(diary.Take(), "fsfs");
  EXPECT_TRUE(log.Has(LogLevel::Error, "spilled the ink"));
}

TEST_F(Schedules, RepeatInStepButDoNotCatchUpAfterAPause) {
  const auto schedule = System().AddSchedule(In(10), {&diary, &Diary::Second}, 60);
  const Date first = schedule->date;
  // One single frame of 40 s. The schedule was due at 10 s and is next due at 70 s, in step with
  // its first date and not with the moment it ran.
  game.Frame(40);
  EXPECT_EQ(diary.Take(), "s");
  EXPECT_EQ(schedule->date, first + Duration::OfSeconds(60));
  game.Frame(600);
  game.Frame();
  // During 600 s several turns were missed, yet it runs once, and the extra frame brings no more.
  EXPECT_EQ(diary.Take(), "s");
  EXPECT_GT(schedule->date, DateTimeUtil::Now());
}

TEST_F(Schedules, MovingOneToThePastRunsItNowAndForTheLastTime) {
  const auto schedule = System().AddSchedule(In(100), {&diary, &Diary::Second}, 1);
  System().ModifyScheduleDate(schedule, In(200));
  EXPECT_EQ(diary.Take(), "");
  System().ModifyScheduleDate(schedule, DateTimeUtil::Now());
  // No frame has run: moving a schedule to the present calls its action within the call itself.
  EXPECT_EQ(diary.Take(), "s");
  // It has stopped repeating by then, and moving it into the future does not revive it.
  System().ModifyScheduleDate(schedule, In(1));
  game.Run(5);
  EXPECT_EQ(diary.Take(), "");
}

TEST_F(Schedules, AnActionMayRemoveAndReplaceWhatIsDueWithIt) {
  const Orvik::Action second{&diary, &Diary::Second}, minute{&diary, &Diary::Minute};
  const Date due = In(1);
  System().AddSchedule(due, {&diary, [=](Diary& self) {
                               self.notes += '1';
                               // Removing by action takes away both copies that are due in this
                               // same pass.
                               System().RemoveShedule(second);
                               System().AddSchedule(due, minute);
                             }});
  System().AddSchedule(due, second);
  System().AddSchedule(due, second);
  System().AddSchedule(due, {&diary, &Diary::Hour});
  game.Run(1.1);
  // Minute was added during the pass with the same due date, so it still comes in this run but
  // behind Hour, which was there before.
  EXPECT_EQ(diary.Take(), "1hm");
}

// Thousands that remove, move and replace each other and themselves, owners that go meanwhile, and
// a clock that leaps.
TEST_F(Schedules, NoneComesEarlyTwiceOrNotAtAllWhateverActionsDo) {
  struct Job : Object {
    std::shared_ptr<Schedule> schedule;
    // True while a run may still come: cleared when a single one has run or when an action removes
    // it. Run checks it to catch a second call or one after removal.
    bool isPending = true;
    std::function<void()> onRun;

    void Run() {
      EXPECT_TRUE(isPending) << "one that ran or was removed came again";
      // Set before onRun, since that may reach this same job again through a random pick.
      isPending = schedule->IsRepeat();
      // A repeating one is exempt from the check of its date.
      EXPECT_TRUE(isPending || schedule->date <= DateTimeUtil::Now()) << "it came early";
      onRun();
    }
  };
  // The fixed seed gives the same numbers in each run, so a failure can be repeated.
  std::minstd_rand chance(7);
  std::vector<std::shared_ptr<Job>> jobs(500);
  bool isQuiet = false;
  const std::function<void(std::shared_ptr<Job>&)> add = [&](std::shared_ptr<Job>& place) {
    // Filling the place releases the Job that was there, so its owner may go while its schedule is
    // still waiting.
    Job* job = (place = Make<Job>()).get();
    job->onRun = [&, job] {
      std::shared_ptr<Job>& other = jobs[chance() % jobs.size()];
      // In the last phase nothing is removed, moved or added any more, so that everything still
      // waiting has to come.
      if (isQuiet) return;
      switch (chance() % 4) {
        case 0:
          System().RemoveShedule(other->schedule);
          other->isPending = false;
          break;
        case 1:
          System().RemoveShedule({other.get(), &Job::Run});
          other->isPending = false;
          break;
        case 2:
          // With a delay of 0 the other one may run right here, inside this action. One that
          // already ran must not come again.
          System().ModifyScheduleDate(other->schedule, In(chance() % 3 * 0.01));
          break;
        default:
          // A job must not replace itself, as that could destroy the function that is just
          // running.
          if (other.get() != job) add(other);
      }
    };
    // Every tenth repeats, half of them in every frame.
    const double repeat = chance() % 10 == 0 ? chance() % 2 * 0.02 + 1e-9 : 0;
    // Delays lie between 0 and 0.49 s, so many fall due in the same frame and meet in one pass.
    job->schedule = System().AddSchedule(In(chance() % 50 * 0.01), {job, &Job::Run}, repeat);
  };
  for (auto& job : jobs) add(job);
  // Between the leaps only 0.15 s pass, so the clock moves forth and back while many are still
  // waiting.
  for (const double leap : {100, -100, -100, 50, -200, 1000}) {
    game.Run(0.15);
    SetClock(In(leap));
  }
  isQuiet = true;
  // Longer than the longest delay of 0.49 s, so each remaining single one must have come, however
  // the clock leapt.
  game.Run(0.6);
  for (const auto& job : jobs)
    EXPECT_TRUE(job->schedule->IsRepeat() || !job->isPending) << "one never came";
}

TEST_F(Schedules, NothingRunsOnceAnActionHasEndedTheService) {
  const Date due = In(0.1);
  // The service is destroyed from within its own pass while a second action is due at the same
  // moment; that one must not run any more.
  System().AddSchedule(due, [] { System().Owner().DestroyNow(); });
  System().AddSchedule(due, [&] { diary.notes += "late "; });
  game.Run(1);
  EXPECT_EQ(diary.Take(), "");
  System().AddSchedule(In(0.1), [] { Scenes::Quit(); });
  System().AddSchedule(In(0.1), [&] { diary.notes += "late "; });
  System().AddScheduleForSecond([&] { diary.notes += "tick "; });
  // After quitting, neither the action that was due together with it nor the tick may come, even
  // though frames go on for two seconds.
  game.Run(2);
  EXPECT_EQ(diary.Take(), "");
}

TEST_F(Schedules, GameTimeOnesSlowDownWithTheGame) {
  System().AddScheduleInGame(Time::Game() + 1, {&diary, &Diary::Second}, 1);
  Time::SetScale(0.5);
  // At half speed one second of game time takes two real ones, so nothing comes by 1.9 s and one
  // call by 2.1 s.
  game.Run(1.9);
  EXPECT_EQ(diary.Take(), "");
  game.Run(0.2);
  EXPECT_EQ(diary.Take(), "s");
  System().RemoveSheduleInGame({&diary, &Diary::Second});
  game.Run(5);
  EXPECT_EQ(diary.Take(), "");
  // With nothing left in game time, the next moment is the largest float, which no game clock
  // reaches.
  EXPECT_FLOAT_EQ(System().NextActionInGameTime(), 3.4028235e38f);
}

TEST_F(Schedules, OtherThreadsHandTheirWorkToTheMainLoop) {
  ScheduleSystem& system = System();
  std::thread([&] {
    system.AddScheduleForNow({&diary, &Diary::Hour});
    system.queue.Enqueue({&diary, &Diary::Second});
    // An empty action in the queue must not stop the ones behind it.
    system.queue.Enqueue(nullptr);
    system.queue.Enqueue({&diary, &Diary::Minute});
  }).join();
  game.Frame();
  // The first frame takes a single action from the queue. Hour was handed over earlier but by way
  // of a schedule, and comes only in a later frame.
  EXPECT_EQ(diary.Take(), "s");
  game.Frame();
  game.Frame();
  EXPECT_EQ(diary.Take(), "hm");
}

TEST_F(Schedules, OutliveTheirSceneButNotTheirOwner) {
  {
    // Destroyed at the end of the block, before its repeating action is first due, so the service
    // must notice that the owner is gone and not call it.
    Diary shortLived;
    System().AddSchedule(In(1), {&shortLived, &Diary::Fail}, 1);
  }
  System().AddSchedule(In(1), {&diary, &Diary::Second});
  game.Run(3);
  EXPECT_EQ(diary.Take(), "s");
}

TEST_F(Schedules, AWeekThatSpansTwoMonthsCountsAsTwo) {
  // 31 January 2024 is a Wednesday.
  EXPECT_FALSE(System().IsSameWeek(Date(2024, 1, 31), Date(2024, 2, 1)));
  // Monday to Sunday is one week; below, Sunday and the Monday after it are two.
  EXPECT_TRUE(System().IsSameWeek(Date(2024, 1, 22), Date(2024, 1, 28)));
  EXPECT_FALSE(System().IsSameWeek(Date(2024, 1, 21), Date(2024, 1, 22)));
}

TEST(RepeatWorker, PaysWholeIntervalsAndKeepsTheirPhase) {
  Orvik::RepeatWorker worker{Duration::OfMinutes(10), Date(2026, 1, 1, 12)};
  EXPECT_EQ(worker.SetReceiveDate(Date(2026, 1, 1, 12, 35)), 3);
  // Of the 35 minutes three intervals are paid; the date moves to 12:30 and not 12:35, so the five
  // minutes left count towards the next one.
  EXPECT_EQ(worker.lastReceiveDate, Date(2026, 1, 1, 12, 30));
}
