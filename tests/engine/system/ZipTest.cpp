/*
 * Checks that archives are read back in order, and that harmful or damaged ones are refused with a
 * ZipError. The archives are packed on the spot by the helper from the included header.
 */
#include <gtest/gtest.h>

#include "tests/engine/system/PackedZip.h"

namespace {

TEST(Zip, GivesTheFilesInTheirOrder) {
  const auto files = ReadZip(PackZip({{"tables/Stage.json", "{}"}, {"empty", ""}, {"a", "벨단"}}));
  ASSERT_EQ(files.size(), 3u);
  EXPECT_EQ(files[0].name, "tables/Stage.json");
  EXPECT_EQ(files[0].content, "{}");
  EXPECT_EQ(files[1].content, "");
  EXPECT_EQ(files[2].content, "벨단");
}

TEST(Zip, RefusesWhatNoHonestArchiveHolds) {
  for (const char* name : {"../a", "a/../../b", "/etc/a", "a\\b", "C:/a", "a//b"})
    EXPECT_THROW(ReadZip(PackZip({{name, "x"}})), ZipError) << name;

  // Five MiB of one repeated letter shrink to almost nothing. The first file uses up the limit of
  // 5 << 20 bytes exactly, and the single byte of the second exceeds it.
  const std::string bomb = PackZip({{"a", std::string(5 << 20, '0')}, {"b", "1"}});
  EXPECT_LT(bomb.size(), 100'000u);
  EXPECT_THROW(ReadZip(bomb, {.bytes = 5 << 20}), ZipError);
  EXPECT_THROW(ReadZip(bomb, {.files = 1}), ZipError);
  EXPECT_EQ(ReadZip(bomb).size(), 2u);
}

TEST(Zip, RefusesADamagedArchive) {
  std::string archive = PackZip({{"name", "some content that is stored"}});
  EXPECT_THROW(ReadZip(archive.substr(0, archive.size() / 2)), ZipError);
  EXPECT_THROW(ReadZip("no archive"), ZipError);
  EXPECT_THROW(ReadZip(""), ZipError);
  EXPECT_THROW(ReadZipFile("/nowhere/at/all.zip"), ZipError);
  // The local header takes 30 bytes and the name 4, so index 40 falls into the content, where the
  // checksum reveals the changed bit.
  archive[40] ^= 1;  // in the packed content
  EXPECT_THROW(ReadZip(archive), ZipError);
}

}  // namespace
