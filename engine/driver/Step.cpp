#include "engine/driver/Step.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>
#include <string>

#include "engine/core/Scenes.h"
#include "engine/core/TextValue.h"
#include "engine/driver/Driver.h"

namespace {

std::vector<Step>& Steps() {
  static std::vector<Step> steps;
  return steps;
}

template <class T>
T Read(std::string_view text) {
  T value{};
  if (!FromText(text, value))
    throw std::runtime_error("\"" + std::string(text) + "\" is no number");
  return value;
}

}  // namespace

const std::vector<Step>& Step::All() { return Steps(); }

bool Step::Add(Step step) {
  Steps().insert(std::ranges::upper_bound(Steps(), step.Name(), {}, &Step::Name), step);
  return true;
}

STEP("back", [](Driver& game, std::string_view) { game.PressBack(); })
STEP("film SECONDS FILE.png", [](Driver& game, std::string_view rest) {
  const auto blank = std::min(rest.find(' '), rest.size());
  game.Film(Read<double>(rest.substr(0, blank)), std::string(Trim(rest.substr(blank))));
})
STEP("hold SECONDS NAME", [](Driver& game, std::string_view rest) {
  const auto blank = std::min(rest.find(' '), rest.size());
  game.Hold(Trim(rest.substr(blank)), Read<double>(rest.substr(0, blank)));
})
STEP("listen SECONDS FILE.wav", [](Driver& game, std::string_view rest) {
  const auto blank = std::min(rest.find(' '), rest.size());
  std::fputs(game.Listen(Read<double>(rest.substr(0, blank)), std::string(Trim(rest.substr(blank))))
                 .c_str(),
             stdout);
})
STEP("load SCENE", [](Driver&, std::string_view scene) { Scenes::Load(std::string(scene)); })
STEP("picture FILE.png",
     [](Driver& game, std::string_view file) { game.SavePicture(std::string(file)); })
STEP("run SECONDS", [](Driver& game, std::string_view rest) { game.Run(Read<double>(rest)); })
STEP("screen WIDTH HEIGHT",
     [](Driver& game, std::string_view rest) { game.Resize(Read<Vec2>(rest)); })
STEP("show TEMPLATE", [](Driver& game, std::string_view name) { game.Show(std::string(name)); })
STEP("tap NAME", [](Driver& game, std::string_view name) { game.Tap(name); })
STEP("type TEXT", [](Driver& game, std::string_view text) { game.Type(text); })
