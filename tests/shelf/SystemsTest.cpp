#include "engine/core/Log.h"
#include "engine/system/Device.h"
#include "framework/state/FiniteStateMachine.h"
#include "shelf/systems/AndroidSettings.h"
#include "shelf/systems/AutoExitState.h"
#include "shelf/systems/GameManager.h"
#include "shelf/systems/LogSystemSO.h"
#include "shelf/systems/ObjectExtensions.h"
#include "shelf/systems/SceneBase.h"
#include "tests/FrameTest.h"

namespace {

using Orvik::AutoExitState;
using Orvik::BaseState;

class Systems : public FrameTest {};

class EventCounters : public FrameTest {
 protected:
  LogCapture log;
  LogSystemSO counters;
};

struct Sword {
  std::string name;
  int64_t damage = 0;
  std::vector<int> runes;
  FIELDS(name, damage, runes)
};

}  // namespace

TEST_F(Systems, TheirRootTakesServicesUnderItself) {
  Orvik::GameManager& root = Orvik::GameManager::Instance();
  EXPECT_EQ(root.Owner().Name(), "GameManager");
  EXPECT_EQ(&Orvik::GameManager::Instance(), &root);
  auto& harbour = SceneObject::Create("harbour").Add<SceneBase>();
  root.SetManager(harbour);
  EXPECT_EQ(harbour.Owner().Parent(), &root.Owner());
  Scenes::Quit();
  EXPECT_THROW(Orvik::GameManager::Instance(), std::logic_error);
}

TEST_F(Systems, ASceneTellsWhenItComesAndGoes) {
  std::string told;
  SceneBase& scene = SceneObject::Create("scene").Add<SceneBase>();
  scene.onLoaded += [&] { told += "loaded "; };
  scene.onUnloaded += [&] { told += "unloaded "; };
  scene.SetEnabled(false);
  scene.SetEnabled(true);
  scene.Owner().DestroyNow();
  EXPECT_EQ(told, "unloaded loaded unloaded ");
}

TEST_F(Systems, AStateReportsWhenItHasLastedLongEnoughInOneStay) {
  BaseState idle;
  auto& machine = SceneObject::Create("battle").Add<Orvik::FiniteStateMachine>();
  int reports = 0;
  auto rest = std::make_unique<AutoExitState>([&] { ++reports; }, 500);
  machine.ChangeState(rest.get());
  Frames(15);
  machine.ChangeState(&idle);
  Frames(30);
  EXPECT_EQ(reports, 0);

  machine.ChangeState(rest.get());
  Frames(24);
  EXPECT_EQ(reports, 0);
  Frames(2);
  EXPECT_EQ(reports, 1);

  machine.ChangeState(&idle);
  machine.ChangeState(rest.get());
  Frames(2);
  rest = nullptr;  // While its report is pending.
  Frames(30);
  EXPECT_EQ(reports, 1);
  EXPECT_FALSE(machine.currentState);
}

TEST_F(EventCounters, CountAndTellWhatWasAdded) {
  std::vector<int64_t> added;
  const Callback<void(int64_t)> listener = [&](int64_t count) { added.push_back(count); };
  counters.Subscribe("kill", listener);
  for (const int64_t count : {3, 4, -2}) counters.LogEvent("kill", count);
  EXPECT_EQ(added, (std::vector<int64_t>{3, 4, -2}));
  EXPECT_EQ(counters.dicLogs.at("kill").count, 5);
  EXPECT_EQ(log.Count(LogLevel::Error, "-2"), 1);

  counters.Unsubscribe("kill", listener);
  counters.LogEvent("kill", 1);
  EXPECT_EQ(added.size(), 3u);
}

TEST_F(EventCounters, AnUnknownNameIsToldAndCountsNothing) {
  counters.LogEvent("kill", 3);
  counters.Unsubscribe("kill", nullptr);
  EXPECT_EQ(log.Count(LogLevel::Error, "no event \"kill\""), 2);
  EXPECT_TRUE(counters.dicLogs.empty());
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
