#include <thread>

#include "engine/core/Log.h"
#include "framework/base/MainThreadManager.h"
#include "tests/FrameTest.h"

namespace {

class MainThreadQueue : public FrameTest {
 protected:
  std::string done;
  LogCapture log;
};

TEST_F(MainThreadQueue, RunsAllThatOtherThreadsAddedInOneFrame) {
  SceneObject::Create("main thread").Add<MainThreadController>();
  std::thread([&] {
    MainThreadManager::Enqueue([&] {
      done += "1";
      MainThreadManager::Enqueue([&] { done += "4"; });
    }).Enqueue([&] {
        done += "2";
      }).Enqueue([&] { done += "3"; });
  }).join();
  EXPECT_EQ(done, "");
  Frame();
  EXPECT_EQ(done, "1234") << "the one that an action added runs in the same frame";
}

TEST_F(MainThreadQueue, AFailureLeavesTheRestForTheNextFrame) {
  SceneObject::Create("main thread").Add<MainThreadController>();
  MainThreadManager::Enqueue([] { throw std::runtime_error("broken"); });
  MainThreadManager::Enqueue([&] { done += "after"; });
  Frame();
  EXPECT_EQ(done, "");
  EXPECT_TRUE(log.Has(LogLevel::Error, "broken"));
  Frame();
  EXPECT_EQ(done, "after");
}

TEST_F(MainThreadQueue, WithoutAControllerWorkIsDropped) {
  MainThreadManager::Enqueue([&] { done += "lost"; });
  EXPECT_TRUE(log.Has(LogLevel::Info, "MainThreadController is Empty"));
  SceneObject::Create("main thread").Add<MainThreadController>();
  Frame();
  EXPECT_EQ(done, "");
}

}  // namespace
