#include <gtest/gtest.h>

#include "characters/animation/SpineController.h"
#include "characters/units/UnitBehaviour.h"
#include "characters/units/UnitInterfaces.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Pool.h"
#include "engine/core/Scenes.h"
#include "engine/driver/Driver.h"
#include "engine/motion/Skeleton.h"

namespace {

class Puppet : public Component, public IEffectContainer {
 public:
  Ref<SpineController> spine;
  SceneObject& EffectBaseParent() const override { return Owner(); }
  std::vector<Ref<SceneObject>>& ObjectToDestroyWhenDisable() override { return toDestroy; }
  std::vector<Ref<SceneObject>> toDestroy;
};

class Figures : public testing::Test {
 protected:
  Figures() {
    Assets::Define("skeletons", "puppet", R"(<skeleton><bone name="root"/>
      <animation name="Idle" length="1" isLoop="true"/><animation name="Move" length="1" isLoop="true"/>
      <animation name="Attack1" length="1"><event name="hit" time="0.5"/></animation>
      </skeleton>)");
    Assets::Define("templates", "Spark", "<Object name='Spark'/>");
    Assets::Define("data", "Noises", R"(<CharacterSoundSO>
      <sfxList type="MoveLoop" fileName="Test_Step" interval="0.5"/>
      <sfxList type="Attack" fileName="Test_Swish" delay="0.2"/>
      <sfxList type="Hit" fileName="Test_Hit"/><sfxList type="StartHit" fileName="Test_Start"/>
      </CharacterSoundSO>)");
    Assets::Define(
        "data", "Puppet",
        R"(<CharacterSpineSO modeType="Enemy" skeletonDataAsset="puppet" soundSO="Noises">
      <animationList name="Idle" duration="1" isLoop="true"/>
      <animationList name="Move" duration="1" isLoop="true"/>
      <animationList name="Attack1" duration="1" actionTime="0.5"/>
      <actionOrderList name="Attack1" defaultTimeScale="2" hitEffectName="HitClaw"/>
      <effectList name="hit" actionOrderName="Attack1" effectPrefab="Spark" isActiveWithHit="true"
                  isLocalPosition="true" duration="0.1"/>
      <effectList name="dust" actionOrderName="Attack1" effectPrefab="Spark" isGlobalEffect="true"
                  duration="2"/>
      <Variant name="Other"/></CharacterSpineSO>)");
  }

  Puppet& MakePuppet() {
    SceneObject& object = SceneObject::Create("puppet", &field);
    Puppet& puppet = object.Add<Puppet>();
    SceneObject& figure = SceneObject::Create("figure", &object);
    figure.Add<Skeleton>();
    puppet.spine = &figure.Add<SpineController>();
    return puppet;
  }
  static void Begin(Puppet& puppet, const char* asset = "Puppet") {
    puppet.spine->SetAsset(DataAsset::Load<CharacterSpineSO>(asset));
    puppet.spine->Set(&puppet);
  }
  static void Do(Puppet& puppet, const char* action, const char* after = "", float timeScale = -1) {
    puppet.spine->SetActionOrder(action, false, timeScale, 0.25f, after, nullptr);
  }
  static std::string Seen(Puppet& puppet) {
    return puppet.spine->GetSkeleton()->Current()->animation->name;
  }
  bool IsSparkSeen(Puppet& puppet) {
    const SceneObject* spark = puppet.Owner().FindChild("Spark");
    return spark && spark->IsActive();
  }

  Driver game;
  SceneObject& field = SceneObject::Create("field");
};

}  // namespace

TEST_F(Figures, AnAttackIsNotInterruptedByStandingAndIsFollowedByWhatWasAsked) {
  Puppet& puppet = MakePuppet();
  Begin(puppet);
  Do(puppet, "Move");
  Do(puppet, "Idle");
  EXPECT_EQ(Seen(puppet), "Idle");

  Do(puppet, "Attack1", "Move");
  game.Run(0.3);
  Do(puppet, "Idle");
  EXPECT_EQ(Seen(puppet), "Attack1");
  game.Run(0.3);
  EXPECT_EQ(Seen(puppet), "Move");

  // Played slowly it ends later; whatever comes between ends the wait.
  Do(puppet, "Attack1", "Idle", 1);
  game.Run(0.9);
  EXPECT_EQ(Seen(puppet), "Attack1");
  Do(puppet, "Move");
  game.Run(0.3);
  EXPECT_EQ(Seen(puppet), "Move");
}

TEST_F(Figures, EffectsComeWithTheHitAndEndWithTheirAction) {
  Puppet& puppet = MakePuppet();
  Begin(puppet);
  Do(puppet, "Attack1");
  game.Run(0.2);
  EXPECT_FALSE(IsSparkSeen(puppet));
  game.Run(0.1);
  EXPECT_TRUE(IsSparkSeen(puppet));
  game.Run(0.1);
  EXPECT_FALSE(IsSparkSeen(puppet));

  Do(puppet, "Attack1");
  Do(puppet, "Move");
  game.Run(0.3);
  EXPECT_FALSE(IsSparkSeen(puppet)) << "of an attack that never hit";
}

TEST_F(Figures, NothingGrowsWhileAUnitFightsAgainAndAgain) {
  Puppet& puppet = MakePuppet();
  Begin(puppet);
  const auto fight = [&] {
    for (int i = 0; i < 20; ++i) {
      Do(puppet, "Attack1");
      game.Run(0.5);
    }
    game.Run(3);
    return Scenes::All().size();
  };
  const size_t once = fight();
  EXPECT_EQ(fight(), once);
  EXPECT_LE(puppet.toDestroy.size(), 1u);
}

TEST_F(Figures, APooledOneStartsItsNextLifeAsAnotherWithoutAnythingOfTheLast) {
  Pool<Puppet> pool([&] { return &MakePuppet(); });
  Puppet& puppet = pool.Get();
  Begin(puppet);
  Do(puppet, "Attack1", "Move");
  game.Run(0.3);
  puppet.Owner().SetActive(false);
  pool.Release(puppet);

  ASSERT_EQ(&pool.Get(), &puppet);
  puppet.Owner().SetActive(true);
  Begin(puppet, "Other");
  EXPECT_FALSE(puppet.spine->GetNowAction());
  EXPECT_TRUE(puppet.spine->isDoingOverwrite());
  game.Run(1);
  EXPECT_FALSE(puppet.spine->isDoingOverwrite());
  EXPECT_EQ(Seen(puppet), "Idle");
  Do(puppet, "Attack1");
  game.Run(0.3);
  EXPECT_TRUE(IsSparkSeen(puppet));
}

TEST_F(Figures, AnUnknownActionIsToldAndChangesNothing) {
  Puppet& puppet = MakePuppet();
  Begin(puppet);
  Do(puppet, "Move");
  const LogCapture log;
  EXPECT_FALSE(puppet.spine->SetActionOrder("Dance", false, -1, 0, "", nullptr));
  EXPECT_TRUE(log.Has(LogLevel::Error, "Puppet has no action \"Dance\", only Attack1 "));
  EXPECT_EQ(puppet.spine->GetActionDurationTime("Dance"), 0);
  EXPECT_EQ(puppet.spine->GetHitEffectName("Dance"), "");
  EXPECT_EQ(puppet.spine->GetHitEffectName("Attack1"), "HitClaw");
  EXPECT_EQ(Seen(puppet), "Move");
}

TEST_F(Figures, AreHeardInBattleForAsLongAsTheyAct) {
  Puppet& puppet = MakePuppet();
  Begin(puppet);
  // Neither sound has a clip, so that each is told when it would be heard.
  const auto heard = [&](const char* name, double seconds) {
    const LogCapture log;
    game.Run(seconds);
    return log.Count(LogLevel::Error, name);
  };
  Do(puppet, "Move");
  EXPECT_EQ(heard("Test_Step", 1), 0) << "in town";

  field.KeepAcrossScenes();
  Assets::Define("scenes", "NormalStage", "<scene/>");
  Scenes::Load("NormalStage");
  game.Run(0.1);
  {
    const LogCapture log;
    Do(puppet, "Move");
    EXPECT_EQ(log.Count(LogLevel::Error, "Test_Step"), 1);
  }
  EXPECT_EQ(heard("Test_Step", 1.1), 2);
  Do(puppet, "Attack1");
  EXPECT_EQ(heard("Test_Swish", 0.3), 1);
  EXPECT_EQ(heard("Test_Step", 1), 0);

  Do(puppet, "Move");
  game.Run(0.1);
  puppet.Owner().SetActive(false);
  EXPECT_EQ(heard("Test_Step", 1), 0);
  puppet.Owner().SetActive(true);
  Do(puppet, "Move");
  EXPECT_EQ(heard("Test_Step", 1.1), 2);
}

TEST_F(Figures, ABlowIsHeardWhenItLandsAndThoseOfStonesAreNot) {
  Puppet& puppet = MakePuppet();
  Begin(puppet);
  UnitBehaviour unit;
  const auto heard = [&](int number) {
    const LogCapture log;
    unit.AttackSignal(puppet.spine, number, 0.2f);
    game.Run(0.1);
    EXPECT_EQ(log.Count(LogLevel::Error), 0) << "too early";
    game.Run(0.2);
    return log.Count(LogLevel::Error, "Test_Hit") * 10 + log.Count(LogLevel::Error, "Test_Start");
  };
  EXPECT_EQ(heard(0), 11);
  EXPECT_EQ(heard(1), 10);
  unit.characterType = CharacterType::SpiritStone;
  EXPECT_EQ(heard(0), 0);
}
