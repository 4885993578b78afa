#include "engine/driver/Driver.h"

#include <stdexcept>

#include "engine/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/core/TextValue.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/field/Camera.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"

namespace {

bool StandsUnder(const SceneObject* object, const SceneObject& top) {
  for (; object; object = object->Parent())
    if (object == &top) return true;
  return false;
}

}  // namespace

Driver::Driver(std::string_view scene, Vec2 screen)
    : target(std::make_unique<SoftwareTarget>(static_cast<int>(screen.x),
                                              static_cast<int>(screen.y))) {
  Engine::Begin(true);
  Screen::Resize(screen);
  if (scene.empty()) return;
  Scenes::Load(std::string(scene));
  // The old scene ends with one frame, the new one begins with the next.
  Frame();
  Frame();
}

Driver::~Driver() { Engine::End(); }

void Driver::Frame(double seconds) { Engine::Frame(seconds); }

void Driver::Run(double seconds) {
  for (double passed = 0; passed < seconds - frameTime / 2; passed += frameTime) Frame();
}

bool Driver::RunUntil(const std::function<bool()>& condition, double atMost) {
  for (double passed = 0; !condition(); passed += frameTime) {
    if (passed >= atMost) return false;
    Frame();
  }
  return true;
}

SceneObject& Driver::Find(std::string_view name) {
  const auto slash = name.find('/');
  const Ref<SceneObject> found = Scenes::Find(name.substr(0, slash));
  SceneObject* object = found.Get();
  if (object && slash != std::string_view::npos) object = object->FindChild(name.substr(slash + 1));
  if (!object) throw std::runtime_error("there is no \"" + std::string(name) + "\" in the scene");
  return *object;
}

bool Driver::IsShown(std::string_view name) {
  const Ref<SceneObject> found = Scenes::Find(name.substr(0, name.find('/')));
  return found && Find(name).IsActive();
}

std::string Driver::Label(std::string_view name) {
  const auto text = Find<Text>(name);
  if (!text) throw std::runtime_error("\"" + std::string(name) + "\" has no text");
  return text->PlainText();
}

Vec2 Driver::PlaceOf(std::string_view name) {
  SceneObject& object = Find(name);
  if (const auto box = object.Find<Box>()) return box->ScreenArea().Center();
  const auto camera = Camera::Main();
  return camera ? camera->WorldToScreen(object.Position().Flat()) : Vec2();
}

void Driver::Tap(std::string_view name) {
  SceneObject& object = Find(name);
  const std::string quoted = "\"" + std::string(name) + "\"";
  if (!object.IsActive()) throw std::runtime_error(quoted + " is not on the screen to be tapped");
  const Vec2 place = PlaceOf(name);
  if (object.Find<Box>()) {
    const SceneObject* touched = HitTest::At(place);
    if (!touched || (!StandsUnder(touched, object) && !StandsUnder(&object, *touched)))
      throw std::runtime_error(
          quoted + " can not be touched: " +
          (touched ? "\"" + touched->Name() + "\" lies over it" : std::string("it takes no taps")));
  }
  TapAt(place);
}

void Driver::TapAt(Vec2 pixels) {
  Input::PushTap(pixels);
  Frame();
}

void Driver::Hold(std::string_view name, double seconds) {
  const Vec2 place = PlaceOf(name);
  Input::Push({InputKind::Press, 0, place});
  Run(seconds);
  Input::Push({InputKind::Release, 0, place});
  Frame();
}

void Driver::Drag(Vec2 from, Vec2 to, double seconds) {
  Input::Push({InputKind::Press, 0, from});
  Frame();
  const int steps = std::max(1, static_cast<int>(seconds / frameTime));
  for (int step = 1; step <= steps; ++step) {
    const float t = static_cast<float>(step) / static_cast<float>(steps);
    Input::Push({InputKind::Move, 0, Lerp(from, to, t)});
    Frame();
  }
  Input::Push({InputKind::Release, 0, to});
  Frame();
}

void Driver::Type(std::string_view text) {
  Input::Push({.kind = InputKind::Text, .text = std::string(text)});
  Frame();
}

void Driver::PressBack() {
  Input::Push({.kind = InputKind::KeyDown, .key = Key::Back});
  Input::Push({.kind = InputKind::KeyUp, .key = Key::Back});
  Frame();
}

TexturePtr Driver::Picture() {
  Renderer::Draw(*target);
  return target->Read();
}

void Driver::SavePicture(const std::string& path) {
  if (!Picture()->SavePng(path)) throw std::runtime_error("can not write " + path);
}

void Driver::Play(std::string_view script) {
  for (const std::string_view step : SplitList(script, ';')) {
    const auto blank = step.find(' ');
    const std::string_view word = step.substr(0, blank);
    const std::string_view rest =
        blank == std::string_view::npos ? std::string_view() : Trim(step.substr(blank));
    double seconds = 0;
    if (word == "tap")
      Tap(rest);
    else if (word == "picture")
      SavePicture(std::string(rest));
    else if (word == "type")
      Type(rest);
    else if (word == "back")
      PressBack();
    else if (word == "load")
      Scenes::Load(std::string(rest));
    else if (word == "run" && FromText(rest, seconds))
      Run(seconds);
    else if (!step.empty())
      throw std::runtime_error("nobody knows how to \"" + std::string(step) + "\"");
  }
}
