/*
 * Checks how files and preferences are kept in the storage folder and what remains of them after a
 * failure. Preferences go to a file in that folder when they are saved, and a restart of the
 * engine shows what really arrived there. Failures are provoked by putting folders where files
 * should go. Environment variables move the storage folder, and a second process competes for it.
 */
#include <gtest/gtest.h>
#include <pwd.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/system/Preferences.h"
#include "engine/system/Storage.h"
#include "tests/Environment.h"

namespace {

namespace fs = std::filesystem;

class StorageTest : public testing::Test {
 protected:
  // What is not written by then is lost.
  static void StartAgain() { Engine::Begin(true); }
  std::string Path(const std::string& name) const { return StorageFolder() + "/" + name; }
  size_t CountFiles() const {
    return std::distance(fs::directory_iterator(StorageFolder()), fs::directory_iterator());
  }
};

TEST_F(StorageTest, AFileIsReplacedAsAWhole) {
  const std::string folder = StorageFolder();
  // The slash at the end must not become part of the folder's name, or paths built from it would
  // differ.
  const Environment storage{"VELDAN_STORAGE", folder + "/"};
  EXPECT_EQ(StorageFolder(), folder);
  EXPECT_EQ(ReadFile(Path("save")), std::nullopt);
  // Zero bytes show that the content is not treated as a C string.
  const std::string content(200'000, '\0');
  EXPECT_TRUE(ReplaceFile(Path("save"), "old"));
  EXPECT_TRUE(ReplaceFile(Path("save"), content));
  EXPECT_EQ(ReadFile(Path("save")), content);
  // No helper file may be left beside the new one.
  EXPECT_EQ(CountFiles(), 1u);
}

TEST_F(StorageTest, ItsFolderIsTheSameWhereverTheGameIsStarted) {
  const std::string folder = StorageFolder();
  // An empty variable counts as one that is not set, so the next place in line is asked.
  const Environment unnamed{"VELDAN_STORAGE", ""};
  const Environment data{"XDG_DATA_HOME", folder + "/data"};
  EXPECT_EQ(StorageFolder(), folder + "/data/Veldan");
  const Environment noData{"XDG_DATA_HOME", ""};
  {
    const Environment home{"HOME", folder};
    EXPECT_EQ(StorageFolder(), folder + "/.local/share/Veldan");
  }
  // Neither an empty nor a relative home will do, as "." would depend on where the game is
  // started. The user database decides instead.
  for (const char* home : {"", "."}) {
    const Environment none{"HOME", home};
    EXPECT_EQ(StorageFolder(), getpwuid(getuid())->pw_dir + std::string("/.local/share/Veldan"));
  }
}

TEST_F(StorageTest, AFailedWriteIsLoggedAndLeavesTheOldFile) {
  EXPECT_TRUE(ReplaceFile(Path("save"), "old"));
  // A folder in the way of the new file.
  fs::create_directories(Path("save.new/x"));
  LogCapture log;
  EXPECT_FALSE(ReplaceFile(Path("save"), "new"));
  EXPECT_TRUE(log.Has(LogLevel::Error, "cannot write"));
  EXPECT_EQ(ReadFile(Path("save")), "old");
}

TEST_F(StorageTest, AFileThatCannotBeReadIsNotTakenForNone) {
  fs::create_directories(Path("save"));
  // Absence gives nullopt, as tested above. Had this the same result, a caller could take an
  // unreadable save for a new game and overwrite it.
  EXPECT_THROW(ReadFile(Path("save")), std::runtime_error);
}

TEST_F(StorageTest, OneGameAtATimeHasTheFolder) {
  int ends[2];
  ASSERT_EQ(pipe(ends), 0);
  // The claim has to be held by another process, so the child makes it and reports the outcome
  // through the pipe.
  const pid_t other = fork();
  if (other == 0) {
    const char hasIt = ClaimStorage();
    // Waiting here keeps the child, and with it the claim, alive until it is killed.
    if (write(ends[1], &hasIt, 1) == 1) pause();
    _exit(1);
  }
  char hasIt = false;
  // Blocks until the child has made its attempt; without this the parent could claim the folder
  // first.
  EXPECT_EQ(read(ends[0], &hasIt, 1), 1);
  EXPECT_TRUE(hasIt);
  EXPECT_FALSE(ClaimStorage());
  kill(other, SIGKILL);
  // The claim ends with its process, so the next attempt has to wait until the child is gone.
  waitpid(other, nullptr, 0);
  EXPECT_TRUE(ClaimStorage());
}

TEST_F(StorageTest, PlainFileNamesStayInTheirFolder) {
  for (const char* name : {"save.json", "a b", ".hidden", "저장"})
    EXPECT_TRUE(IsPlainFileName(name));
  for (const std::string name : {"", ".", "..", "a/b", "/a", "..\\a", "C:a", "a..b"})
    EXPECT_FALSE(IsPlainFileName(name)) << name;
  // The length is given, since the name would otherwise end before its zero byte and look plain.
  EXPECT_FALSE(IsPlainFileName(std::string_view("a\0b", 3)));
}

TEST_F(StorageTest, PreferencesOutliveTheProgram) {
  Preferences::SetInt("volume", -3);
  Preferences::SetFloat("speed", 0.1f);
  Preferences::SetText("name", "벨단");
  Preferences::SetText("gone", "x");
  Preferences::Delete("gone");
  Preferences::Save();
  // Set after saving, so the restart must bring back -3.
  Preferences::SetInt("volume", 9);
  StartAgain();

  EXPECT_EQ(Preferences::GetInt("volume"), -3);
  EXPECT_EQ(Preferences::GetFloat("speed"), 0.1f);
  EXPECT_EQ(Preferences::GetText("name"), "벨단");
  EXPECT_FALSE(Preferences::Has("gone"));
  // A value of another kind is treated like a missing one and gives the fallback.
  EXPECT_EQ(Preferences::GetInt("name", 5), 5);
  EXPECT_EQ(Preferences::GetText("volume", "loud"), "loud");
}

TEST_F(StorageTest, DamagedPreferencesAreSetAside) {
  // The closing brace is missing, so the document does not parse.
  ReplaceFile(Path("preferences.json"), R"({"volume": 3)");
  LogCapture log;
  EXPECT_EQ(Preferences::GetInt("volume", 7), 7);
  EXPECT_EQ(log.Count(LogLevel::Error), 1);
  Preferences::SetInt("volume", 1);
  Preferences::Save();
  StartAgain();
  EXPECT_EQ(Preferences::GetInt("volume"), 1);
  // The damaged text is kept under another name, and saving the new preferences does not touch it.
  EXPECT_EQ(ReadFile(Path("preferences.json.damaged")), R"({"volume": 3)");
}

TEST_F(StorageTest, PreferencesThatCannotBeWrittenAreTriedAgainLater) {
  fs::create_directories(Path("preferences.json.new/x"));
  Preferences::SetInt("volume", 4);
  LogCapture log;
  // A single error for 60 attempts: after a failure, further saves hold back for a while instead
  // of trying in each frame.
  for (int frame = 0; frame < 60; ++frame) Preferences::Save();
  EXPECT_EQ(log.Count(LogLevel::Error), 1);
  fs::remove_all(Path("preferences.json.new"));
  // Passes the waiting time, so the next save really writes.
  Time::Advance(60);
  Preferences::Save();
  StartAgain();
  EXPECT_EQ(Preferences::GetInt("volume"), 4);

  // There is no later for one who leaves.
  fs::create_directories(Path("preferences.json.new/x"));
  Preferences::SetInt("volume", 5);
  Preferences::Save();
  fs::remove_all(Path("preferences.json.new"));
  // No time has passed since the failed save, yet ending the engine must write at once.
  Engine::End();
  EXPECT_EQ(Preferences::GetInt("volume"), 5);
}

}  // namespace
