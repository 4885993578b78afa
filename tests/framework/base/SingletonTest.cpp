#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "framework/base/Manager.h"
#include "framework/base/Singleton.h"
#include "framework/base/SingletonScriptableObject.h"
#include "tests/FrameTest.h"

namespace {

class Harbour : public Singleton<Harbour> {
 public:
  int initialized = 0;
  int ships = 0;

 protected:
  void Initialize() override { ++initialized; }
};

class HarbourData : public SingletonScriptableObject<HarbourData> {
 public:
  int berths = 0;
  FIELDS(berths)
};
DATA_ASSET(HarbourData)

class Singletons : public FrameTest {};

TEST_F(Singletons, TheFirstAccessMakesTheServiceAndSetsItUpOnce) {
  Harbour& harbour = Harbour::Instance();
  EXPECT_EQ(harbour.Owner().Name(), "Harbour");
  EXPECT_EQ(&Harbour::Instance(), &harbour);
  EXPECT_EQ(harbour.initialized, 1);

  Scenes::Load("elsewhere");
  {
    LogCapture log;
    Frame();
  }
  EXPECT_EQ(&Harbour::Instance(), &harbour) << "it outlives the scene";
}

TEST_F(Singletons, OneThatASceneBringsIsTheServiceAndASecondOneGoes) {
  Harbour& harbour = SceneObject::Create("port").Add<Harbour>();
  EXPECT_EQ(harbour.initialized, 1);
  harbour.ships = 3;

  const Ref<SceneObject> second = &SceneObject::Create("second port");
  second->Add<Harbour>();
  Frame();
  EXPECT_FALSE(second);
  EXPECT_EQ(Harbour::Instance().ships, 3);
  EXPECT_EQ(harbour.initialized, 1);

  harbour.Owner().DestroyNow();
  EXPECT_EQ(Harbour::Instance().initialized, 1) << "a lost service is made anew";
  EXPECT_EQ(Harbour::Instance().ships, 0);
}

TEST_F(Singletons, AQuittingProgramMakesNoMoreServices) {
  Scenes::Quit();
  EXPECT_THROW(Harbour::Instance(), std::logic_error);
  EXPECT_TRUE(Scenes::Roots().empty());
}

TEST_F(Singletons, AreStillThereForWhatLeavesWhenTheProgramQuits) {
  struct Ship : Component {
    void OnDisable() override { --Harbour::Instance().ships; }
    // Sinking ends the game.
    void OnDestroy() override { Scenes::Quit(); }
  };
  Harbour::Instance();
  SceneObject::Create("ship").Add<Ship>();
  LogCapture log;
  SceneObject::Create("flagship").Add<Ship>().Owner().DestroyNow();
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
  EXPECT_TRUE(Scenes::Roots().empty());
}

TEST_F(Singletons, AnAssetThatIsMissingOrAmbiguousIsToldOnEveryAccess) {
  LogCapture log;
  EXPECT_FALSE(HarbourData::Instance());
  EXPECT_FALSE(HarbourData::Instance());
  EXPECT_EQ(log.Count(LogLevel::Error, "SingletonScriptableObject: Results length is 0 of "), 2);

  const auto first = Make<HarbourData>();
  auto second = Make<HarbourData>();
  EXPECT_FALSE(HarbourData::Instance());
  EXPECT_TRUE(
      log.Has(LogLevel::Error, "SingletonScriptableObject: Results length is greater than 1 of "));

  second = nullptr;
  EXPECT_EQ(HarbourData::Instance().Get(), first.get());
}

TEST_F(Singletons, AnAssetOfTheClassesNameIsLoadedOnFirstAccess) {
  Assets::Define("data", "HarbourData", "<HarbourData berths='12'/>");
  ASSERT_TRUE(HarbourData::Instance());
  EXPECT_EQ(HarbourData::Instance()->berths, 12);
}

}  // namespace
