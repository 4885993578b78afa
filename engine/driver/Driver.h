#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/SceneObject.h"
#include "engine/draw/Texture.h"

class SoftwareTarget;

// Plays the game without a window: frame by frame, with a finger, and with eyes.
//
//   Driver game("FieldTest");
//   game.Tap("open");
//   game.Run(0.5);
//   EXPECT_EQ(game.Label("title"), "Hello");
//   game.SavePicture("/tmp/panel.png");
//
// Things are known by their names, which are the ids of templates:
//
//   "title"            the first in the scene's order that is active; a tap, the first it can reach
//   "Popup_Mail/title" below something else, at any depth
//   "items[2]"         the third of several with one name; "items[2]/price" is on it
//   "mails/12"         a list's row of the record with that number
//
// A call that cannot be done as a player would do it throws and says why.
class Driver {
 public:
  // Loads the scene and runs its first frame. Without one, whatever the test makes is there.
  explicit Driver(std::string_view scene = {}, Vec2 screen = {540, 960});
  ~Driver();
  Driver(const Driver&) = delete;
  Driver& operator=(const Driver&) = delete;

  static constexpr double frameTime = 1.0 / 60;

  // Another device.
  void Resize(Vec2 screen);
  // Makes a template on a screen canvas of its own, to look at it.
  SceneObject& Show(const std::string& name);

  void Frame(double seconds = frameTime);
  // Frames of a sixtieth of a second.
  void Run(double seconds);
  // False when it has not come true after so much time.
  bool RunUntil(const std::function<bool()>& condition, double atMost = 10);

  // With a finger, in the middle of the thing, if nothing lies over it. The game has seen it when
  // this returns. The finger is a patient one: it waits until what has just come can be meant.
  void Tap(std::string_view name);
  void TapAt(Vec2 pixels);
  // One that waits for nothing.
  void QuickTapAt(Vec2 pixels);
  void Hold(std::string_view name, double seconds);
  void Drag(Vec2 fromPixels, Vec2 toPixels, double seconds = 0.2);
  void Type(std::string_view text);
  void PressBack();

  SceneObject& Find(std::string_view name);
  template <class T>
  Ref<T> Find(std::string_view name) {
    return Find(name).FindBelow<T>();
  }
  // Whether it is there and active, with all that it stands under.
  bool IsShown(std::string_view name);
  // What a player reads there, without its tags: the thing's own text or the first below it.
  std::string Label(std::string_view name);
  // In pixels from the lower left.
  Vec2 PlaceOf(std::string_view name);

  TexturePtr Picture();
  void SavePicture(const std::string& path);
  // Plays on for so long and lays twelve pictures of it on one sheet, to judge how things move.
  void Film(double seconds, const std::string& path);
  // Plays on for so long and writes what is heard to a WAV, to judge how things sound. Tells how
  // loud it was.
  std::string Listen(double seconds, const std::string& path);

  // "run 1; tap open; run 0.5; picture /tmp/a.png": the same from the command line. Step.h says
  // what steps there are.
  void Play(std::string_view script);

 private:
  // Where a finger can touch it, and where it can by the time that the player has seen it.
  Vec2 Reach(std::string_view name);
  Vec2 ReachPatiently(std::string_view name);

  std::unique_ptr<SoftwareTarget> target;
};
