/*
 * Tests the check of the game's content, in two ways. Some tests run the program itself with
 * --check on a folder and read what it prints: nothing for the content as it ships, and the name
 * of each file that was cut off. The others add rows in this process that nothing else supports,
 * call Tables::Check and look for the faults that should follow.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/core/AssetFolder.h"
#include "engine/driver/Driver.h"
#include "engine/system/Storage.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/layer/Tables.h"
#include "tables/quests/DB_QuestMain.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tests/Program.h"
#include "tests/Trials.h"

namespace {

namespace fs = std::filesystem;

// Everything that ships, by its path within the folder; not what wrote it.
std::vector<std::string> ContentFiles() {
  std::vector<std::string> files;
  for (const auto& entry : fs::recursive_directory_iterator(AssetFolder())) {
    // Notes and scripts lying beside the content are left out by their endings, and so are files
    // directly in a folder named balance.
    const std::string ending = entry.path().extension();
    if (entry.is_regular_file() && !entry.path().parent_path().string().ends_with("/balance") &&
        ending != ".md" && ending != ".py")
      files.push_back(fs::relative(entry.path(), AssetFolder()));
  }
  // A folder is walked in no particular order; sorting lets the rounds below pick by index and
  // still share out the files without gaps or repeats.
  std::sort(files.begin(), files.end());
  return files;
}

// What the program tells of the content in a folder.
std::string CheckIn(const std::string& folder) {
  // The folder is handed over in the program's environment, and errors are joined to the normal
  // output, so both end up in the text returned.
  const std::string command =
      "VELDAN_ASSETS='" + folder + "' '" + Program("veldan") + "' --check 2>&1";
  std::string told;
  FILE* program = popen(command.c_str(), "r");
  std::array<char, 4096> part;
  // Output longer than the 4096 bytes of the buffer comes in several parts; the loop ends when
  // nothing more is read.
  while (const size_t size = fread(part.data(), 1, part.size(), program))
    told.append(part.data(), size);
  pclose(program);
  return told;
}

}  // namespace

// Whatever names something else names it rightly, and whatever code needs is there.
TEST(Content, HasNoFault) { EXPECT_EQ(CheckIn(AssetFolder()), ""); }

// Adds a skill, a colleague and a spirit stone by name alone, so the check must miss what would
// show them.
TEST(Content, WhoeverNoBattleCanShowIsTold) {
  const Driver game;
  DB_Skill::NewEntity("Summon_Nobody");
  DB_Colleague::NewEntity("Colleague20");
  DB_SpiritStone::NewEntity("SpiritStone200");
  const std::vector<std::string> faults = Tables::Check();
  // The faults are already held in a list of their own, so the made-up rows can go before the list
  // is looked at.
  Tables::Unload();
  for (const char* fault :
       {"Summon_Nobody.name: data/skills", "Colleague20.spine: CharacterSpineLoader.xml",
        "SpiritStone200.name: SpiritStoneLoaderSO.xml"})
    EXPECT_THAT(faults, testing::Contains(testing::HasSubstr(fault)));
}

// Adds a dungeon of the type Event and a quest that counts its clears, and expects to be told of
// the missing hint, card and guide line.
TEST(Content, ADungeonThatNoPlayerWouldFindIsTold) {
  const Driver game;
  DB_DungeonType::NewEntity("DungeonEvent").Set("type", DungeonType::Event);
  DB_QuestMain::NewEntity("VisitEvent").Set("requirement", std::string("DungeonEventClearCount"));
  const std::vector<std::string> faults = Tables::Check();
  Tables::Unload();
  for (const char* fault : {"no row dungeon_hint_Event", "Page_Adventure_Duugeon.xml has no card",
                            "VisitEvent.requirement: startup/GuideWays.cpp has no line"})
    EXPECT_THAT(faults, testing::Contains(testing::HasSubstr(fault)));
}

// Cuts many files in one round, as each round copies all the content and runs the program once.
// The number of trials sets how many rounds there are, up to 20, by which time each file has been
// cut once.
TEST(Content, TheCheckNamesEachFileThatIsCutOff) {
  constexpr int rounds = 20;
  const std::vector<std::string> files = ContentFiles();
  const std::string folder = testing::TempDir() + "cut";
  for (int round = 0; round < std::min(Trials(1), rounds); ++round) {
    // Clears away the files cut in the round before, so that only this round's are broken.
    fs::remove_all(folder);
    fs::copy(AssetFolder(), folder, fs::copy_options::recursive);
    std::vector<std::string> cut;
    // Takes every twentieth file: round 0 cuts files 0, 20, 40 and so on, round 1 cuts 1, 21, 41.
    for (size_t i = round; i < files.size(); i += rounds) cut.push_back(files[i]);
    for (const std::string& file : cut) {
      std::string half = *ReadFile(AssetFolder() + "/" + file);
      // Keeps the first half, rounded down: of 7 bytes, 3 stay. The text comes from the real
      // folder, and only the copy is written to.
      half.resize(half.size() / 2);
      // Whole lines are a sound table.
      if (half.ends_with('\n')) half.pop_back();
      std::ofstream(folder + "/" + file, std::ios::binary) << half;
    }
    const std::string told = CheckIn(folder);
    // Tables are known by their names alone.
    for (const std::string& file : cut)
      EXPECT_NE(told.find(fs::path(file).filename().string() + ":"), told.npos) << file;
  }
}
