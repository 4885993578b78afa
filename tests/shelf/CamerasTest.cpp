#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"
#include "engine/ui/Box.h"
#include "game/root/GameConfig.h"
#include "shelf/cameras/CameraAspectRatio.h"
#include "shelf/cameras/CameraManager.h"
#include "shelf/cameras/RectTransformFitter.h"
#include "shelf/cameras/SafeArea.h"
#include "shelf/cameras/SafeAreaAdjuster.h"
#include "shelf/cameras/ScaleCamera.h"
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

TEST_F(Fitting, TheViewIsFittedWhenTheResolutionChanges) {
  Screen::Resize({1080, 1920});
  SceneObject& object = SceneObject::Create("camera");
  auto& camera = object.Add<Camera>();
  auto& scale = object.Add<ScaleCamera>();
  camera.size = 1;
  game.Frame();
  EXPECT_EQ(camera.size, 1) << "nothing has changed yet";

  Screen::Resize({540, 960});
  game.Frame();
  EXPECT_FLOAT_EQ(camera.size, 4.8f);

  scale.landscape = true;
  Screen::Resize({1920, 1080});
  game.Frame();
  EXPECT_EQ(scale.NewHeight(), 540);
  EXPECT_FLOAT_EQ(camera.size, 2.7f);
}

TEST_F(Fitting, AFittedPictureCoversItsParentUndistorted) {
  Screen::Resize({540, 960});
  game.Frame();
  SceneObject& picture = SceneObject::Create("picture", &canvas);
  Box::Of(picture).SetSize({1920, 1080});
  picture.Add<Orvik::RectTransformFitter>();
  EXPECT_NEAR(Box::Of(picture).Size().x, 3413.3f, 0.1f);
  EXPECT_NEAR(Box::Of(picture).Size().y, 1920, 0.1f);
}

TEST(Views, OfTheSceneThatIsOnAreKnownByTheirNames) {
  Assets::Define("scenes", "Seen", R"(
    <Scene><CameraManager><Camera id="main" size="5"/><Canvas id="ui"/></CameraManager></Scene>)");
  EXPECT_FALSE(CameraManager::Instance());
  Driver game("Seen", {500, 1000});
  const auto views = CameraManager::Instance();
  ASSERT_TRUE(views);
  EXPECT_EQ(views->main, Camera::Main());
  // From the screen to the field, and to where that lies on the screen's canvas.
  const Vec2 field = views->main->ScreenToWorld({300, 600});
  EXPECT_NEAR((views->ui->ToField(views->ui->FromField(field)) - field).Length(), 0, 0.001);
  views->Owner().DestroyNow();
  EXPECT_FALSE(CameraManager::Instance());
}

}  // namespace
