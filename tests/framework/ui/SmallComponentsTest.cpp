#include "engine/draw/Screen.h"
#include "engine/field/Camera.h"
#include "engine/system/Device.h"
#include "framework/ui/Awesome2DCamera.h"
#include "shelf/cameras/ScaleCamera.h"
#include "shelf/pictures/AtlasReferenceSO.h"
#include "shelf/systems/AndroidSettings.h"
#include "shelf/systems/ObjectExtensions.h"
#include "tests/FrameTest.h"

namespace {

class CameraHelpers : public FrameTest {
 protected:
  SceneObject& object = SceneObject::Create("camera");
};

TEST_F(CameraHelpers, AFollowerTrailsItsTargetWithinTheMap) {
  SceneObject& hero = SceneObject::Create("hero");
  auto& follower = object.Add<Awesome2DCamera>();
  follower.target = &hero;
  Frame();  // It starts at (0, 0).

  hero.SetPosition({10, 20, 1});
  Frame(0.1);
  EXPECT_NEAR(object.Position().x, 5, 1e-3f) << "half the way in a tenth of a second";

  const std::pair<Vec3, Vec3> cases[] = {
      {{10, 20, 1}, {10, 20, -9}}, {{150, 250}, {100, 100, -10}}, {{-5, -5}, {0, 0, -10}}};
  for (const auto& [place, expected] : cases) {
    hero.SetPosition(place);
    Frame(0.25);
    EXPECT_EQ(object.Position(), expected) << place.x;
  }
  hero.DestroyNow();
  Frame();
  EXPECT_EQ(object.Position(), Vec3(0, 0, -10));
}

TEST_F(CameraHelpers, TheViewIsFittedWhenTheResolutionChanges) {
  Screen::Resize({1080, 1920});
  auto& camera = object.Add<Camera>();
  auto& scale = object.Add<ScaleCamera>();
  camera.size = 1;
  Frame();
  EXPECT_EQ(camera.size, 1) << "nothing has changed yet";

  Screen::Resize({540, 960});
  Frame();
  EXPECT_FLOAT_EQ(camera.size, 4.8f);

  scale.landscape = true;
  Screen::Resize({1920, 1080});
  Frame();
  EXPECT_EQ(scale.NewHeight(), 540);
  EXPECT_FLOAT_EQ(camera.size, 2.7f);
}

TEST(NotificationPermission, PermissionIsAskedForWhereTheSystemWantsThat) {
  const struct {
    const char* system;
    bool isGranted;
    bool isAsked;
  } cases[] = {{"Android OS 13 / API-33 (TP1A)", false, true},
               {"Android OS 13 / API-33 (TP1A)", true, false},
               {"Android OS 12 / API-32 (SP1A)", false, false}};
  Device::Pretend device;
  for (const auto& one : cases) {
    std::string asked;
    device.operatingSystem = one.system;
    Orvik::AndroidSettings::permissions = {
        [&](const std::string&) { return one.isGranted; },
        [&](const std::string& permission) { asked = permission; }};
    Orvik::AndroidSettings::InitializeAndroidLocalPush();
    EXPECT_EQ(asked, one.isAsked ? "android.permission.POST_NOTIFICATIONS" : "") << one.system;
  }
  device.operatingSystem = "Somewhere else";
  EXPECT_THROW(Orvik::AndroidSettings::InitializeAndroidLocalPush(), std::runtime_error);
  Orvik::AndroidSettings::permissions = {};
  Orvik::AndroidSettings::InitializeAndroidLocalPush();
}

TEST(Atlases, GiveOnlyTheirOwnSprites) {
  AtlasReferenceSO atlas;
  atlas.atlas = {"wolf", "frame_grade*", "no_such_sprite"};
  ASSERT_TRUE(Sprites::Has("wolf"));
  EXPECT_EQ(atlas.GetSprite("wolf"), Sprites::Get("wolf"));
  EXPECT_TRUE(atlas.GetSprite("frame_grade2"));
  EXPECT_FALSE(atlas.GetSprite("panel"));
  EXPECT_FALSE(atlas.GetSprite("no_such_sprite"));
}

struct Sword {
  std::string name;
  int64_t damage = 0;
  std::vector<int> runes;
  FIELDS(name, damage, runes)
};

TEST(ObjectsAsValues, GoThereAndBack) {
  using Tandrel::ObjectExtensions;
  auto values = ObjectExtensions::AsDictionary(Sword{"Dawn", 12, {3, 1}});
  EXPECT_EQ(values.size(), 3u);
  EXPECT_EQ(std::any_cast<int64_t>(values["damage"]), 12);
  values.erase("name");
  const Sword sword = ObjectExtensions::ToObject<Sword>(values);
  EXPECT_EQ(sword.name, "");
  EXPECT_EQ(sword.runes, (std::vector<int>{3, 1}));

  EXPECT_THROW(ObjectExtensions::ToObject<Sword>({{"damage", 12.5}}), std::invalid_argument);
  EXPECT_THROW(ObjectExtensions::ToObject<Sword>({{"weight", 1}}), std::invalid_argument);
}

}  // namespace
