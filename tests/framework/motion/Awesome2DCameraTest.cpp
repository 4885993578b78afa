#include "framework/motion/Awesome2DCamera.h"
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

}  // namespace
