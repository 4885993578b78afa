#pragma once

#include "engine/content/Template.h"
#include "engine/draw/Screen.h"
#include "engine/input/Aim.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "tests/FrameTest.h"

// A screen of one pixel a unit with a canvas, and a player with patient fingers.
class UiTest : public FrameTest {
 protected:
  UiTest() {
    Screen::Resize(Canvas::leastSize);
    canvas = &SceneObject::Create("canvas").Add<Canvas>();
  }

  SceneObject& Make(std::string_view xml) {
    Assets::Define("templates", "Tested", xml);
    return Template("Tested").Make(&canvas->Owner());
  }
  template <class T>
  T& Make(std::string_view xml) {
    return *Make(xml).Find<T>();
  }

  static Vec2 MiddleOf(const SceneObject& object) {
    return Box::Of(const_cast<SceneObject&>(object)).ScreenArea().Center();
  }
  static void Tap(const Component& component) { TapAt(MiddleOf(component.Owner())); }
  static void TapAt(Vec2 position) {
    Aim(position);
    Input::PushTap(position);
    Frame();
  }
  static void Press(Vec2 position, int pointer = 0) {
    Aim(position);
    Tell(InputKind::Press, position, pointer);
  }
  // Waits until he can mean what has come there.
  static void Aim(Vec2 position) {
    for (int tries = 0; tries < 50 && !Aim::IsMeant(position); ++tries) Frame();
  }
  static void Move(Vec2 position, int pointer = 0) { Tell(InputKind::Move, position, pointer); }
  static void Release(Vec2 position, int pointer = 0) {
    Tell(InputKind::Release, position, pointer);
  }
  static void Tell(InputKind kind, Vec2 position, int pointer) {
    Input::Push({.kind = kind, .pointer = pointer, .position = position});
    Frame();
  }

  Ref<Canvas> canvas;
};
