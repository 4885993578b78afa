#pragma once

#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/driver/Driver.h"
#include "engine/ui/Canvas.h"

// A screen with popups and toasts, and a player before it. What a test defines is content to it.
class ScreenTest : public testing::Test {
 protected:
  ScreenTest() {
    canvas.Add<Canvas>();
    Template("Popups").Make(&canvas);
    Template("ToastMessage").Make(&canvas);
    game.Frame();
  }

  // With a new player's state behind the screen.
  static void BeginGame() { Template("GameManager").Make(); }

  static void Define(std::string_view name, std::string_view xml) {
    Assets::Define("templates", name, xml);
  }
  template <class T>
  T& Make(std::string_view xml) {
    Define("Tested", xml);
    return Template("Tested").Make<T>(&canvas);
  }

  Driver game;
  SceneObject& canvas = SceneObject::Create("canvas");
};
