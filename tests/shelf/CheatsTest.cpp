#include <gtest/gtest.h>

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "shelf/cheats/LevelButton.h"
#include "shelf/cheats/LevelText.h"
#include "tests/game/SavedGame.h"

TEST(LevelButton, RaisesTheTrainingThatTheTextShows) {
  SavedGame game;
  SceneObject& canvas = SceneObject::Create("canvas");
  canvas.Add<Canvas>();
  auto& button = SceneObject::Create("button", &canvas).Add<Button>();
  Box::Of(button.Owner()).SetSize({300, 100});
  auto& text = SceneObject::Create("text", &canvas).Add<Text>();
  const auto add = [&](auto& widget) {
    widget.model = &game.State();
    widget.SetEnabled(false);
    widget.SetEnabled(true);
  };
  auto& raise = button.Owner().Add<LevelButton>();
  raise.button = &button;
  add(raise);
  auto& show = text.Owner().Add<LevelText>();
  show.text = &text;
  add(show);
  game.Run(0.1);
  game.Screen().Tap("button");
  EXPECT_EQ(game.Screen().Label("text"), "Level : 1");
}
