#include "tests/play/QuickFingers.h"

#include <algorithm>
#include <cctype>
#include <limits>
#include <utility>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/draw/Screen.h"
#include "engine/driver/Driver.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/input/PointerListener.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "engine/ui/Button.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

// Frames may be as long as on a slow phone.
constexpr double slowFrame = 1.0 / 30;

int heard = 0;

Vec2 MiddleOf(SceneObject& object) { return Box::Of(object).ScreenArea().Center(); }

// Where it stands, whichever row of a list that is.
std::string PathOf(const SceneObject& object) {
  const SceneObject* above = object.Parent();
  std::string path = above ? PathOf(*above) + "/" + object.Name() : object.Name();
  std::erase_if(path, [](char letter) { return std::isdigit(letter); });
  return path;
}

// Without numbers: a price that has risen is no other thing.
std::string WordsOn(const SceneObject& object) {
  std::string words;
  for (const auto& text : object.FindAllBelow<Text>())
    if (text->IsActive()) words += text->PlainText() + "|";
  std::erase_if(words, [](char letter) { return std::isdigit(letter); });
  return words;
}

std::string OpenPopups() {
  std::string open;
  for (const auto& popup : Scenes::FindAllActive<BasePopup>()) open += popup->Owner().Name() + " ";
  return open;
}

}  // namespace

std::set<std::string> QuickFingers::Play(double minutes) {
  const auto sound = std::exchange(Button::playSound, [](const std::string&) { ++heard; });
  const double end = Time::Real() + minutes * 60;
  while (Time::Real() < end) {
    for (double left = UpTo(0.3, 2); left > 0; left -= slowFrame) game.Frame(slowFrame);
    SceneObject* target = Choose();
    // What is open can hide everything else.
    if (!target || chance() % 20 == 0)
      game.PressBack();
    else
      TapTwice(*target);
  }
  Button::playSound = sound;
  return faults;
}

SceneObject* QuickFingers::Choose() {
  const HitTest screen;
  std::vector<SceneObject*> best;
  int least = std::numeric_limits<int>::max();
  for (SceneObject* one : Scenes::All()) {
    if (!one->IsActive() || !one->Find<PointerListener>() || !one->Find<Box>()) continue;
    const SceneObject* touched = screen.At(MiddleOf(*one));
    if (!touched || !touched->StandsUnder(*one)) continue;
    const int times = tapped[PathOf(*one)];
    if (times > least) continue;
    if (times < least) best.clear();
    least = times;
    best.push_back(one);
  }
  return best.empty() ? nullptr : best[chance() % best.size()];
}

void QuickFingers::TapTwice(SceneObject& target) {
  const Ref<SceneObject> first = &target;
  const Vec2 place = MiddleOf(target);
  const std::string path = PathOf(target), words = WordsOn(target), before = OpenPopups();
  ++tapped[path];
  ++taps;
  const LogCapture log;
  heard = 0;
  game.TapAt(place);
  const bool wasHeard = heard > 0;
  for (double left = UpTo(0.05, 0.35); left > 0; left -= slowFrame) game.Frame(slowFrame);

  const Ref<SceneObject> second = HitTest().At(place);
  const std::string open = OpenPopups();
  const std::string struck =
      second ? PathOf(*second) + " \"" + WordsOn(*second) + "\"" : "the field";
  const std::string tap = path + " \"" + words + "\" -> " + struck;
  const bool isSame = first && second && second->StandsUnder(*first) && WordsOn(*first) == words;
  heard = 0;
  game.QuickTapAt(place);
  if (!isSame && heard > 0) faults.insert("strikes another: " + tap);
  if (!isSame && heard == 0 && OpenPopups() != open)
    faults.insert("opens or closes: " + tap + ": " + open + "-> " + OpenPopups());
  if (wasHeard && heard == 0 && before == open && first && second && PathOf(*second) == path &&
      WordsOn(*second) == words)
    faults.insert("lost: " + tap);
  for (const auto& line : log.Lines())
    if (line.level == LogLevel::Error) faults.insert("error: " + line.text + " after " + tap);
}
