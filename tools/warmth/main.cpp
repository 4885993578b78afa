// Tells how much of one core the game takes while its window stands open beside other work. Without
// a graphics card at most 15 % in the hub, 40 in a fight, 5 at rest and 2 minimised.
#include <SDL.h>
#include <time.h>

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <string>

#include "engine/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/core/TextValue.h"
#include "engine/core/Wait.h"
#include "engine/draw/Screen.h"
#include "engine/driver/GameWindow.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "tests/play/Everything.h"
#include "tools/SpareDevice.h"
#include "tools/Tool.h"
#include "town/TownModel.h"
#include "ui/kit/events/NavigationEvent.h"

namespace {

constexpr const char* uses =
    R"(xvfb-run -s "-screen 0 1366x768x24" warmth            each state for ten seconds
xvfb-run -s "-screen 0 1366x768x24" warmth 30 Fight   this one for half a minute
The others are Hub, Page, Rest, Saver and Minimised.
)";

constexpr const char* hub = "FieldTest";

double seconds = 10;
std::string only;

// Of all the game's threads.
double CoreTime() {
  timespec used;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &used);
  return static_cast<double>(used.tv_sec) + static_cast<double>(used.tv_nsec) * 1e-9;
}

// The last stage there is, which even this hero does not win at once.
void Fight() { Scenes::Load("NormalStage"); }
void OpenRest() { NavigationEvent(nullptr, NavigationEventType::OfflinePopupOpen, nullptr); }

// Hidden, as where no desktop manages the windows nobody can minimise them.
void Minimise() {
  // It was opened anew if the first one was a graphics card's.
  for (Uint32 id = 1; id <= 2; ++id)
    if (SDL_Window* window = SDL_GetWindowFromID(id)) SDL_HideWindow(window);
}

struct State {
  const char* name;
  void (*enter)();
  // Until it has come to rest there.
  double arrival;
};
constexpr State states[] = {
    {"Hub", [] {}, 1},
    {"Page", [] { BottomConnector::Select(0, 1); }, 1},
    {"Fight", Fight, 2},
    {"Rest", OpenRest, 1},
    // A while after it was last touched.
    {"Saver", OpenRest, 32},
    // The last: nothing ends it.
    {"Minimised", Minimise, 1},
};

Task<> Measure() {
  co_await DelayReal(1);
  Everything::Give();
  for (const char* building : {"Farm1", "Farm2", "Farm3", "Farm4", "Farm5", "Mine", "Market"})
    TownModel::FieldBuildingConstruction(building);
  std::printf("of one core, in a window of %g x %g:\n", Screen::Size().x, Screen::Size().y);
  for (const State& state : states) {
    if (!only.empty() && only != state.name) continue;
    Scenes::Load(hub);
    co_await DelayReal(2);
    // Whatever the game has to tell.
    for (int popups = 0; popups < 20; ++popups) {
      PopupConnector::HideAll();
      co_await DelayReal(0.1);
    }
    BottomConnector::Hide();
    state.enter();
    co_await DelayReal(state.arrival);
    const double before = CoreTime(), began = Time::Real();
    const int64_t frame = Time::Frame();
    co_await DelayReal(seconds);
    const double passed = Time::Real() - began;
    std::printf("%-10s %5.1f %%   %3.0f frames a second\n", state.name,
                (CoreTime() - before) / passed * 100,
                static_cast<double>(Time::Frame() - frame) / passed);
    std::fflush(stdout);
  }
  Engine::Quit();
}

int Run(Words words) {
  ReadWords(words, seconds, only);
  if (!only.empty() && std::ranges::find(states, only, &State::name) == std::end(states))
    throw WrongUse();
  const SpareDevice device;
  GameWindow window("Veldan", "game_icon");
  Measure().Forget();
  window.Play(hub);
  return 0;
}

}  // namespace

int main(int count, char** arguments) { return RunTool(count, arguments, uses, Run); }
