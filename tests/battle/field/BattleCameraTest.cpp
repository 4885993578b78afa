#include <gtest/gtest.h>

#include "battle/field/BackgroundFX.h"
#include "battle/field/BackgroundSO.h"
#include "battle/field/CameraShakeBehaviour.h"
#include "battle/field/MainCameraBehaviour.h"
#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "engine/field/Camera.h"
#include "engine/field/Particles.h"
#include "game/root/GameConfig.h"
#include "game/settings/GameSetting.h"

namespace {

class BattleCamera : public testing::Test {
 protected:
  explicit BattleCamera(Vec2 screen = {540, 960}) : game({}, screen) {
    const auto config = DataAsset::Load<GameConfig>("GameConfig");
    config->defaultOrthographicSize = 5;
    config->Set();
    camera = &Template("BattleCamera").Make<MainCameraBehaviour>();
  }
  Driver game;
  Ref<MainCameraBehaviour> camera;
};

}  // namespace

TEST_F(BattleCamera, GoesToTheSizeAskedForWithinItsBounds) {
  int told = 0;
  camera->onCameraOrhtographicSizeChanged += [&](float) { ++told; };
  camera->SetMainCamSize(10, true);
  EXPECT_EQ(camera->main->size, camera->maxOrthographicSize);
  EXPECT_EQ(told, 1);
  camera->SetMainCamSize(1, false);
  game.Run(0.1);
  camera->SetMainCamSize(5, false);
  game.Run(0.4);
  EXPECT_EQ(camera->main->size, 5);
  camera->isBossOrth = true;
  camera->SetMainCamSize(4, true);
  camera->SetMainCamDefaultSize();
  game.Run(0.4);
  EXPECT_EQ(camera->main->size, 4);
}

TEST_F(BattleCamera, ShowsMoreOnATallScreen) {
  const float usual = camera->maxOrthographicSize;
  game.Resize({540, 1170});
  camera = &Template("BattleCamera").Make<MainCameraBehaviour>();
  EXPECT_NEAR(camera->adjustFactor(), 1.219f, 0.001f);
  EXPECT_NEAR(camera->maxOrthographicSize, usual * 1.219f, 0.01f);
  camera->SetMainCamSize(5, true);
  EXPECT_NEAR(camera->main->size, 5 * 1.219f, 0.01f);
}

TEST_F(BattleCamera, FitsAWindowThatIsDrawnOutWhileItZooms) {
  camera->SetMainCamSize(6, false);
  game.Run(0.1);
  game.Resize({540, 1200});
  game.Frame();
  EXPECT_FLOAT_EQ(camera->main->size, 6 * 1.25f);
  game.Run(0.5);
  game.Resize({540, 960});
  game.Frame();
  EXPECT_FLOAT_EQ(camera->main->size, 6);
}

TEST_F(BattleCamera, TheEffectOfThePlaceFollowsItsZoomAndIsReplacedWithThePlace) {
  Assets::Define("templates", "Leaves", R"(<BackgroundFX><Particles id="particleSystemForOrth"/>
      <Object id="transformForGradient"/></BackgroundFX>)");
  Assets::Define("data", "Wood", R"(<BackgroundSO cameraFXPrefab="Leaves" speedInMoving="7"
      hasScaleChangeByOrth="true" scaleInBig="2 2 2" scaleInSmall="1 1 1"/>)");
  Assets::Define("data", "Desert", "<BackgroundSO/>");
  camera->SetBackground(DataAsset::Load<BackgroundSO>("Wood"));
  const auto leaves = camera->Owner().FindBelow<BackgroundFX>();
  camera->SetMainCamTargetPositionToMove(true);
  EXPECT_EQ(leaves->particleSystemForOrth->simulationSpeed, 7);
  camera->SetMainCamSize(6, true);
  EXPECT_EQ(leaves->transformForGradient->LocalScale().x, 2);
  camera->SetMainCamSize(4, true);
  EXPECT_EQ(leaves->transformForGradient->LocalScale().x, 1);

  camera->SetBackground(DataAsset::Load<BackgroundSO>("Desert"));
  game.Frame();
  EXPECT_FALSE(leaves);
  camera->SetMainCamSize(6, true);
}

TEST_F(BattleCamera, ShakesForTheLongestBlow) {
  const auto shake = CameraShakeBehaviour::Instance();
  const SceneObject& eye = shake->Owner();
  const auto isShaking = [&] {
    game.Frame();
    return eye.LocalPosition() != Vec3();
  };
  shake->PlayShake(0.5f, 0.1f);
  game.Run(0.2);
  shake->PlayShake(0.2f, 5);
  EXPECT_TRUE(isShaking());
  EXPECT_LE(eye.LocalPosition().Length(), 0.1f) << "a shorter one changes nothing";
  game.Run(0.2);
  EXPECT_TRUE(isShaking());
  game.Run(0.2);
  EXPECT_FALSE(isShaking());

  shake->PlayShake("CameraShakeForCritical");
  EXPECT_TRUE(isShaking());
  game.Run(1);
  const LogCapture log;
  shake->PlayShake("CameraShakeForNothing");
  EXPECT_TRUE(log.Has(LogLevel::Error, "no shake \"CameraShakeForNothing\""));
  shake->setting->SetShake(false);
  shake->PlayShake(1, 1);
  EXPECT_FALSE(isShaking());
}
