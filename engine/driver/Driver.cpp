/*
 * Plays the engine from code as a person would by hand: it loads a scene, runs frames, pushes
 * input and draws into memory. Names are resolved by FindAll, and Reach gives a place only where
 * nothing keeps a finger from the object. Input is pushed first, then a Frame is run for it. The
 * engine runs from the constructor to the destructor, and what cannot be done is thrown as a
 * runtime_error.
 */
#include "engine/driver/Driver.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/core/TextValue.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/draw/Sprite.h"
#include "engine/driver/Step.h"
#include "engine/field/Camera.h"
#include "engine/input/Aim.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/input/PointerListener.h"
#include "engine/sound/SoundTrack.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "engine/ui/Canvas.h"

namespace {

// So long it waits for something to lie still, in seconds.
constexpr double patience = 1;

// All that the name may mean, the active ones first.
std::vector<SceneObject*> FindAll(std::string_view path) {
  // Only the last name is matched here; what stands before the last slash is found by the same
  // function. So "shop/row[2]/price" first finds "shop/row[2]", then each "price" at any depth
  // below it.
  const auto slash = path.rfind('/');
  const bool isBelow = slash != std::string_view::npos;
  const auto above = isBelow ? FindAll(path.substr(0, slash)) : std::vector<SceneObject*>();
  // Without a slash, npos + 1 wraps round to 0 and the whole path is the name.
  std::string_view name = path.substr(slash + 1);
  size_t number = 0;
  const auto bracket = name.ends_with(']') ? name.rfind('[') : std::string_view::npos;
  // For "row[12]" the bracket is at 3 and the size is 7, so the two characters "12" are read.
  // Where they are no number, the brackets stay part of the name.
  const bool isNumbered = bracket != std::string_view::npos &&
                          FromText(name.substr(bracket + 1, name.size() - bracket - 2), number);
  if (isNumbered) name = name.substr(0, bracket);

  std::vector<SceneObject*> found;
  for (SceneObject* object : Scenes::All()) {
    // Nothing counts as standing below itself, so "a/a" needs two objects.
    const auto holds = [=](const SceneObject* top) {
      return top != object && object->StandsUnder(*top);
    };
    if (object->Name() == name && (!isBelow || std::ranges::any_of(above, holds)))
      found.push_back(object);
  }
  // Counts from 0 in the scene's order, before the active ones are moved forward, so that a number
  // does not change its meaning when something is switched on or off. A number too high finds
  // nothing.
  if (isNumbered)
    found = number < found.size() ? std::vector{found[number]} : std::vector<SceneObject*>();
  std::stable_partition(found.begin(), found.end(),
                        [](const SceneObject* object) { return object->IsActive(); });
  return found;
}

// With the names above it, for most pictures have none of their own.
std::string PathOf(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  return (parent ? PathOf(*parent) + "/" : "") + object.Name();
}

// A Box already lies in screen coordinates; anything else is brought there by the main camera, and
// without one the place is a default Vec2.
Vec2 MiddleOf(SceneObject& object) {
  if (const auto box = object.Find<Box>()) return box->ScreenArea().Center();
  const auto camera = Camera::Main();
  return camera ? camera->WorldToScreen(object.Position().Flat()) : Vec2();
}

// What keeps a finger from the object; empty when nothing does.
std::string WhatHinders(SceneObject& object) {
  // Each answer is the end of a sentence: Reach puts the quoted name before it.
  if (!object.IsActive()) return "is not on the screen to be tapped";
  if (!object.Find<Box>()) return {};
  const SceneObject* touched = HitTest().At(MiddleOf(object));
  if (!touched) return "cannot be touched: it takes no taps, or is out of sight";
  // A hit on something inside the object counts as a hit on the object.
  if (touched->StandsUnder(object)) return {};
  // A label is tapped with its button.
  if (object.StandsUnder(*touched) && touched->Find<PointerListener>()) return {};
  return "cannot be touched: \"" + PathOf(*touched) + "\" lies over it";
}

}  // namespace

Driver::Driver(std::string_view scene, Vec2 screen) {
  Engine::Begin(true);
  Resize(screen);
  if (scene.empty()) return;
  Scenes::Load(std::string(scene));
  // The old scene ends with one frame, the new one begins with the next.
  Frame();
  Frame();
  if (Scenes::Current() == scene) return;
  // The destructor does not run when the constructor throws, so the engine must be ended here.
  Engine::End();
  throw std::runtime_error("there is no scene \"" + std::string(scene) + "\"");
}

Driver::~Driver() { Engine::End(); }

// Screen and target change together, so that what is laid out for the one fills the other.
void Driver::Resize(Vec2 screen) {
  Screen::Resize(screen);
  target = std::make_unique<SoftwareTarget>(static_cast<int>(screen.x), static_cast<int>(screen.y));
}

SceneObject& Driver::Show(const std::string& name) {
  return Template(name).Make(&SceneObject::Create("canvas").Add<Canvas>().Owner());
}

void Driver::Frame(double seconds) { Engine::Frame(seconds); }

void Driver::Run(double seconds) {
  // Half a frame of tolerance rounds to the nearest count and absorbs errors in the sum: 2.4
  // frames' worth of time runs 2 frames, 2.6 runs 3, and less than half a frame runs none.
  for (double passed = 0; passed < seconds - frameTime / 2; passed += frameTime) Frame();
}

bool Driver::RunUntil(const std::function<bool()>& condition, double atMost) {
  // Asked before the first frame, so a condition that already holds costs no time, and once more
  // after the last frame before giving up.
  for (double passed = 0; !condition(); passed += frameTime) {
    if (passed >= atMost) return false;
    Frame();
  }
  return true;
}

SceneObject& Driver::Find(std::string_view name) {
  const auto found = FindAll(name);
  if (found.empty())
    throw std::runtime_error("there is no \"" + std::string(name) + "\" in the scene");
  return *found.front();
}

bool Driver::IsShown(std::string_view name) {
  const auto found = FindAll(name);
  // Active objects come first, so the front one tells whether there is any.
  return !found.empty() && found.front()->IsActive();
}

std::string Driver::Label(std::string_view name) {
  const auto text = Find<Text>(name);
  if (!text) throw std::runtime_error("\"" + std::string(name) + "\" has no text");
  return text->PlainText();
}

Vec2 Driver::PlaceOf(std::string_view name) { return MiddleOf(Find(name)); }

Vec2 Driver::Reach(std::string_view name) {
  // Of several objects with the name, the first that can be touched is taken. If none can, the
  // error tells of the front one only, and if none exists, Find throws its own.
  for (SceneObject* object : FindAll(name))
    if (WhatHinders(*object).empty()) return MiddleOf(*object);
  throw std::runtime_error("\"" + std::string(name) + "\" " + WhatHinders(Find(name)));
}

Vec2 Driver::ReachPatiently(std::string_view name) {
  Vec2 place = Reach(name);
  // The place is looked up anew each frame, as the object may be moving. The result is ignored:
  // once patience runs out, the last place is used anyway.
  RunUntil([&] { return place = Reach(name), Aim::IsMeant(place); }, patience);
  return place;
}

void Driver::Tap(std::string_view name) { QuickTapAt(ReachPatiently(name)); }

void Driver::TapAt(Vec2 pixels) {
  RunUntil([&] { return Aim::IsMeant(pixels); }, patience);
  QuickTapAt(pixels);
}

void Driver::QuickTapAt(Vec2 pixels) {
  Input::PushTap(pixels);
  Frame();
}

void Driver::Hold(std::string_view name, double seconds) {
  const Vec2 place = ReachPatiently(name);
  Input::Push({InputKind::Press, 0, place});
  Run(seconds);
  // Let go where it was pressed, even if the object has moved since.
  Input::Push({InputKind::Release, 0, place});
  Frame();
}

void Driver::Drag(Vec2 from, Vec2 to, double seconds) {
  Input::Push({InputKind::Press, 0, from});
  Frame();
  // At least one step, so that a very short drag still moves and nothing is divided by zero. With
  // 4 steps t is 0.25, 0.5, 0.75 and 1; the press and the release take a frame each on top.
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
  // Words glide between the pixels while they move; that they rest shows in the second look. So do
  // finer pictures, for which coarser ones may have stood in.
  Renderer::Draw(*target);
  Sprites::Finish();
  Renderer::Draw(*target);
  return target->Read();
}

void Driver::SavePicture(const std::string& path) {
  if (!Picture()->SavePng(path)) throw std::runtime_error("cannot write " + path);
}

void Driver::Film(double seconds, const std::string& path) {
  constexpr int columns = 6, rows = 2;
  const Vec2 screen = Screen::Size();
  const int width = static_cast<int>(screen.x), height = static_cast<int>(screen.y);
  std::vector<uint32_t> sheet(static_cast<size_t>(width) * columns * height * rows);
  for (int number = 0; number < columns * rows; ++number) {
    // Time runs before each picture, so the first one shows the scene after a twelfth of the time.
    Run(seconds / (columns * rows));
    const TexturePtr picture = Picture();
    for (int y = 0; y < height; ++y) {
      // The division comes first and drops the remainder. With pictures of 100 by 50, number 8
      // goes to the second row, third column: its first pixel is at (50 * 6 + 2) * 100 = 30200.
      const size_t row = static_cast<size_t>(number / columns * height + y) * columns;
      std::copy_n(picture->Pixels().begin() + static_cast<ptrdiff_t>(y) * width, width,
                  sheet.begin() + static_cast<ptrdiff_t>((row + number % columns) * width));
    }
  }
  if (!Texture(width * columns, height * rows, std::move(sheet)).SavePng(path))
    throw std::runtime_error("cannot write " + path);
}

std::string Driver::Listen(double seconds, const std::string& path) {
  const SoundTrack track;
  Run(seconds);
  track.Save(path);
  return track.Report();
}

void Driver::Play(std::string_view script) {
  for (const std::string_view text : SplitList(script, ';')) {
    if (text.empty()) continue;
    // Without a blank, find gives npos, at which substr would throw; the size instead leaves the
    // argument empty.
    const auto blank = std::min(text.find(' '), text.size());
    const std::string_view name = text.substr(0, blank);
    const auto step = std::ranges::find(Step::All(), name, &Step::Name);
    // Steps are looked up one at a time, so those before an unknown one have already been played.
    if (step == Step::All().end()) {
      std::string known;
      for (const Step& one : Step::All()) known.append("\n  ").append(one.usage);
      throw std::runtime_error("nobody knows how to \"" + std::string(text) + "\"; there are" +
                               known);
    }
    step->play(*this, Trim(text.substr(blank)));
  }
}
