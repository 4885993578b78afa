#include "battle/field/BackgroundSO.h"
#include "engine/core/Log.h"
#include "engine/field/Particles.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "shelf/battle/BackgroundSetSo.h"
#include "shelf/battle/DamageEffect.h"
#include "shelf/battle/EffectTimeScaleController.h"
#include "shelf/battle/UI_BossIcon.h"
#include "shelf/battle/UI_BossText.h"
#include "shelf/battle/UI_StageGauge.h"
#include "tests/shelf/Shelf.h"
#include "tests/ui/kit/ScreenTest.h"

namespace {

class ScreensOfBattles : public ScreenTest {
 protected:
  ScreensOfBattles() { BeginGame(); }
  const Shelf shelf;
};

}  // namespace

TEST(WordsOnTheField, GoBackWhenTheLastTimeGivenIsUp) {
  Driver game;
  auto& words = SceneObject::Create("words").Add<DamageEffect>();
  int taken = 0;
  words.SetDestroyAction([&](DamageEffect&) { ++taken; });
  words.Set({}, 300);
  game.Run(0.2);
  words.Set({1, 2}, 300);
  game.Run(0.2);
  EXPECT_EQ(taken, 0);
  EXPECT_EQ(words.Owner().Position(), Vec3(1, 2));
  game.Run(0.2);
  EXPECT_EQ(taken, 1);
}

TEST(EffectSpeeds, ComeBackAfterAStandstill) {
  Driver game;
  SceneObject& effect = SceneObject::Create("effect");
  Particles& sparks = effect.Add<Particles>();
  sparks.simulationSpeed = 3;
  auto& speed = effect.Add<EffectTimeScaleController>();
  for (const float scale : {2.f, 0.f, 0.5f, 1.f}) {
    speed.SetTimeScale(scale);
    EXPECT_EQ(sparks.simulationSpeed, 3 * scale);
  }
}

TEST_F(ScreensOfBattles, ABossHasAGaugeOfItsOwnAndAWordThatStaysItsTime) {
  const LogCapture log;
  auto& mode = Template("BossMode").Make(&canvas);
  game.Frame();
  auto& gauge = *mode.FindBelow<UI_StageGauge>();
  gauge.SetRate(0.4F);
  for (const bool isBoss : {true, false}) {
    gauge.SetBossMode(isBoss);
    EXPECT_EQ(gauge.clock->IsActive(), isBoss);
  }
  auto& word = *mode.FindBelow<UI_BossText>();
  word.SetText("soon", Color(), 2);
  game.Run(1);
  word.SetText("now", Color(), 2);
  game.Run(1.5);
  EXPECT_EQ(word.Owner().Find<Text>()->PlainText(), "now");
  game.Run(1);
  EXPECT_EQ(word.Owner().Find<Text>()->PlainText(), "");
  // There is no such battle: nothing happens.
  mode.FindBelow<UI_BossIcon>()->Owner().Find<Button>()->onClick();
  EXPECT_EQ(log.Count(LogLevel::Error, ""), 0);
}

TEST(PlacesOfASet, AreFoundByTheirIdentifiers) {
  const Driver game;
  Assets::Define("data", "Hills", "<BackgroundSO identifier='hills'/>");
  Assets::Define("data", "Marsh", "<BackgroundSO identifier='marsh'/>");
  Assets::Define("data", "Lands", "<BackgroundSetSo models='Hills, Marsh'/>");
  const auto lands = DataAsset::Load<BackgroundSetSo>("Lands");
  EXPECT_FALSE(lands->Get("sea"));
  const auto marsh = lands->Get("marsh");
  ASSERT_TRUE(marsh);
  EXPECT_EQ(marsh->Name(), "Marsh");
}
