/*
 * Checks two helpers for tools: SpareDevice, which lets a tool work on a copy of the storage
 * folder, and RunTool, which runs a tool with its words or prints its uses.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/system/Storage.h"
#include "tools/SpareDevice.h"
#include "tools/Tool.h"

namespace fs = std::filesystem;

TEST(Tools, PlayWithACopyOfThePlayerAndLeaveHimAsHeIs) {
  const std::string player = testing::TempDir() + "tools-player", save = "/userInfo.json";
  fs::create_directories(player);
  ReplaceFile(player + save, "his");
  const Environment storage("VELDAN_STORAGE", player);
  std::string spare;
  {
    // While this lives, StorageFolder() names the copy. The end of the block must remove the copy
    // and bring the player's folder back.
    const SpareDevice device(StorageFolder());
    spare = StorageFolder();
    EXPECT_EQ(ReadFile(spare + save), "his");
    ReplaceFile(spare + save, "spent");
  }
  EXPECT_FALSE(fs::exists(spare));
  EXPECT_EQ(ReadFile(StorageFolder() + save), "his");
}

TEST(Tools, TellTheirUsesToWhoeverAsksForThemOrForWhatTheyDoNotKnow) {
  const auto run = [](std::vector<std::string> words) {
    // The first word also fills the place of the program's name, so {"5"} becomes two arguments.
    std::vector<char*> arguments{words[0].data()};
    for (std::string& word : words) arguments.push_back(word.data());
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    const int result =
        RunTool(static_cast<int>(arguments.size()), arguments.data(), "uses", [](Words given) {
          int days = 30;
          double luck = 1;
          // Words that are not given leave their defaults alone, so "5" prints "5 1".
          ReadWords(given, days, luck);
          std::printf("%d %g", days, luck);
          return 0;
        });
    return testing::internal::GetCapturedStdout() + "|" + testing::internal::GetCapturedStderr() +
           "|" + std::to_string(result);
  };
  // Each result reads output|errors|exit code.
  EXPECT_EQ(run({"5"}), "5 1||0");
  EXPECT_EQ(run({"5", "0.5"}), "5 0.5||0");
  EXPECT_EQ(run({"5", "--help"}), "uses||0");
  EXPECT_EQ(run({"--halp"}), "|uses|2");
  EXPECT_EQ(run({"5", "1", "2"}), "|uses|2");
}
