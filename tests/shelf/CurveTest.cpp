#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/driver/Driver.h"
#include "shelf/motion/Curve.h"

namespace {

void ExpectNear(Vec3 found, Vec3 wanted) {
  EXPECT_NEAR(found.x, wanted.x, 0.02f);
  EXPECT_NEAR(found.y, wanted.y, 0.02f);
}

}  // namespace

TEST(Curves, RiseToTheRightAndSinkToTheLeft) {
  CurveFlight flight;
  flight.SetVertex({0, 0}, {10, 0}, 10);
  ExpectNear(flight.vertexes[1], {5, 2});
  ExpectNear(flight.CurveFunc(0.5f), {5, 1});
  flight.SetVertex({10, 0}, {0, 0}, 10);
  ExpectNear(flight.CurveFunc(0.5f), {5, -1});
}

TEST(Curves, FlyTheirObjectAndCallBackWhenItArrives) {
  Driver game;
  Assets::Define("data", "Ways",
                 "<CurveSO><references name='throw' hMultiple='0' moveSpeed='5'/>"
                 "</CurveSO>");
  Curve& curve = SceneObject::Create("ball").Add<Curve>();
  curve.so = DataAsset::Load<CurveSO>("Ways");
  int arrived = 0;
  const auto count = [&] { ++arrived; };
  curve.Set("throw", {}, {10, 0}).SetComplete(count).Move();
  game.Run(1);
  ExpectNear(curve.Owner().Position(), {5, 0});
  EXPECT_EQ(curve.Owner().LocalRotation().z, 0);
  game.Run(1.1);
  EXPECT_EQ(arrived, 1);

  // A way that nobody has written is an arch, and its object looks ahead.
  curve.Set("hop", {}, {10, 0}).SetComplete(count).Move(1);
  game.Run(0.5);
  ExpectNear(curve.Owner().Position(), {5, 1});
  EXPECT_NEAR(curve.Owner().LocalRotation().z, -90, 1);
  game.Run(0.6);
  EXPECT_EQ(arrived, 2);
  curve.Set("throw", {1, 0}, {1, 3}).SetComplete(count).Move();
  game.Frame();
  EXPECT_EQ(arrived, 3) << "it is timed by its width, and has none";
}
