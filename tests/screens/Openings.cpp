#include "tests/screens/Openings.h"

#include <sys/wait.h>
#include <time.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <exception>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>

#include "engine/core/TextValue.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/draw/Sprite.h"
#include "engine/driver/Driver.h"
#include "engine/system/Storage.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "tools/SpareDevice.h"

namespace {

constexpr Vec2 device{540, 960};
// Until what opens has come to rest.
constexpr double unfolding = 0.6;

double Now() {
  timespec now;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

// Plays as fast as a window does, for whatever others do between two frames.
class Session {
 public:
  void Play(std::string_view steps) {
    Arrive();
    PopupConnector::HideAll();
    BottomConnector::Hide();
    Arrive();
    for (const std::string_view step : SplitList(steps, ';')) {
      double seconds = 0;
      if (step.starts_with("run ") && FromText(step.substr(4), seconds)) {
        Run(seconds);
        continue;
      }
      Frame([&] { game.Play(step); });
      if (!step.starts_with("load ")) continue;
      Arrive();
    }
    Run(unfolding);
  }

  Openings::Wait longest;

 private:
  // Scenes come behind a curtain.
  void Arrive() {
    constexpr double curtain = 1.5;
    for (double passed = 0; passed < curtain; passed += Driver::frameTime) {
      game.Frame();
      Renderer::Draw(target);
    }
    Sprites::Finish();
    longest = {};
  }
  void Run(double seconds) {
    for (double passed = 0; passed < seconds; passed += Driver::frameTime)
      Frame([&] { game.Frame(); });
  }

  template <class Play>
  void Frame(const Play& play) {
    const auto next =
        std::chrono::steady_clock::now() + std::chrono::duration<double>(Driver::frameTime);
    const double begin = Now();
    play();
    const double played = Now();
    Renderer::Draw(target);
    const Openings::Wait wait{played - begin, Now() - played};
    if (wait.Sum() > longest.Sum()) longest = wait;
    std::this_thread::sleep_until(next);
  }

  Driver game{"FieldTest", device};
  SoftwareTarget target{static_cast<int>(device.x), static_cast<int>(device.y)};
};

Openings::Wait Try(const ScreenVisit& visit) {
  int ends[2];
  if (pipe(ends) != 0) throw std::runtime_error("cannot measure here");
  const pid_t child = fork();
  if (child == 0) {
    int result = 1;
    try {
      const SpareDevice spare(StorageFolder());
      Session session;
      session.Play(visit.steps);
      if (write(ends[1], &session.longest, sizeof session.longest) > 0) result = 0;
    } catch (const std::exception& failure) {
      std::fprintf(stderr, "%s: %s\n", visit.name, failure.what());
    }
    _exit(result);
  }
  close(ends[1]);
  Openings::Wait wait;
  const bool isThere = read(ends[0], &wait, sizeof wait) == sizeof wait;
  close(ends[0]);
  waitpid(child, nullptr, 0);
  if (!isThere) throw std::runtime_error("could not be opened");
  return wait;
}

}  // namespace

Openings::Wait Openings::Measure(const ScreenVisit& visit, int tries) {
  Wait least = Try(visit);
  for (int i = 1; i < tries; ++i)
    if (const Wait wait = Try(visit); wait.Sum() < least.Sum()) least = wait;
  return least;
}
