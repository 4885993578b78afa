#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"
#include "engine/ui/Box.h"
#include "game/root/GameConfig.h"
#include "shelf/cameras/CameraAspectRatio.h"
#include "shelf/cameras/SafeArea.h"
#include "shelf/cameras/SafeAreaAdjuster.h"
#include "tests/ui/kit/ScreenTest.h"

namespace {

class Fitting : public ScreenTest {
 protected:
  // A tall phone with a notch and a home bar.
  Fitting() { Screen::Resize({500, 1000}, {0, 50, 500, 850}); }
  ~Fitting() override { Screen::Resize({540, 960}); }
};

TEST_F(Fitting, ABoxKeepsClearOfNotches) {
  SafeArea& area = Make<SafeArea>("<SafeArea anchor='fill'/>");
  const Anchor& anchor = Box::Of(area.Owner()).anchor;
  EXPECT_FLOAT_EQ(anchor.min.y, 0.05f);
  EXPECT_FLOAT_EQ(anchor.max.y, 0.9f);
  Screen::Resize({1000, 500}, {100, 0, 800, 500});
  Scenes::Focus(true);
  EXPECT_FLOAT_EQ(anchor.min.x, 0.1f);
  EXPECT_FLOAT_EQ(anchor.max.x, 0.9f);
}

TEST_F(Fitting, TallApplePhonesGetMoreRoom) {
  const LogCapture quiet;
  GameConfig config;
  config.isApple = true;
  config.Set();
  const struct {
    const char* attributes;
    Vec2 screen;
    float top;
  } cases[] = {{"", {500, 1000}, 1 - 0.0375f - 0.016f},
               {"adjustForBottom='true'", {500, 1000}, 0.5f - (0.0375f + 0.016f) / 2},
               {"adjustForBottom='true'", {900, 1600}, 0.5f}};
  for (const auto& one : cases) {
    Screen::Resize(one.screen, {0, 0, one.screen.x, one.screen.y * 0.85f});
    const auto& adjuster = Make<SafeAreaAdjuster>(
        std::string("<SafeAreaAdjuster anchor='0 0.1 1 0.5' ") + one.attributes + "/>");
    game.Frame();
    EXPECT_FLOAT_EQ(Box::Of(adjuster.Owner()).anchor.max.y, one.top) << one.attributes;
  }
}

TEST_F(Fitting, ACameraKeepsItsShapeBetweenBlackBars) {
  const struct {
    const char* attributes;
    Rect view;
  } cases[] = {{"isLetterBoxY='true' width='500' height='500'", {0, 0.25f, 1, 0.5f}},
               {"isLetterBoxX='true' width='250' height='1000'", {0.25f, 0, 0.5f, 1}},
               {"isLetterBoxY='true' width='250' height='1000'", {0, 0, 1, 1}},
               {"isLetterBoxX='true' isLetterBoxY='true' width='1' height='2'", {0, 0, 1, 1}}};
  for (const auto& one : cases) {
    const auto& fit = Make<CameraAspectRatio>(std::string("<Camera><add><CameraAspectRatio ") +
                                              one.attributes + "/></add></Camera>");
    game.Frame();
    EXPECT_EQ(fit.Owner().Find<Camera>()->viewport, one.view) << one.attributes;
  }
}

}  // namespace
