#include <gtest/gtest.h>
#include <zip.h>

#include "engine/system/Zip.h"

namespace {

std::string Pack(const std::vector<ZipFile>& files) {
  zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  zip_source_keep(target);
  zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
  for (const auto& [name, content] : files) {
    zip_source_t* source = zip_source_buffer(archive, content.data(), content.size(), 0);
    EXPECT_GE(zip_file_add(archive, name.c_str(), source, 0), 0) << name;
  }
  EXPECT_EQ(zip_close(archive), 0);
  zip_source_open(target);
  std::string bytes(1 << 20, '\0');
  bytes.resize(zip_source_read(target, bytes.data(), bytes.size()));
  zip_source_close(target);
  zip_source_free(target);
  return bytes;
}

TEST(Zip, GivesTheFilesInTheirOrder) {
  const auto files = ReadZip(Pack({{"tables/Stage.json", "{}"}, {"empty", ""}, {"a", "벨단"}}));
  ASSERT_EQ(files.size(), 3u);
  EXPECT_EQ(files[0].name, "tables/Stage.json");
  EXPECT_EQ(files[0].content, "{}");
  EXPECT_EQ(files[1].content, "");
  EXPECT_EQ(files[2].content, "벨단");
}

TEST(Zip, RefusesWhatNoHonestArchiveHolds) {
  for (const char* name : {"../a", "a/../../b", "/etc/a", "a\\b", "C:/a", "a//b"})
    EXPECT_THROW(ReadZip(Pack({{name, "x"}})), ZipError) << name;

  const std::string bomb = Pack({{"a", std::string(5 << 20, '0')}, {"b", "1"}});
  EXPECT_LT(bomb.size(), 100'000u);
  EXPECT_THROW(ReadZip(bomb, {.bytes = 5 << 20}), ZipError);
  EXPECT_THROW(ReadZip(bomb, {.files = 1}), ZipError);
  EXPECT_EQ(ReadZip(bomb).size(), 2u);
}

TEST(Zip, RefusesADamagedArchive) {
  std::string archive = Pack({{"name", "some content that is stored"}});
  EXPECT_THROW(ReadZip(archive.substr(0, archive.size() / 2)), ZipError);
  EXPECT_THROW(ReadZip("no archive"), ZipError);
  EXPECT_THROW(ReadZip(""), ZipError);
  EXPECT_THROW(ReadZipFile("/nowhere/at/all.zip"), ZipError);
  archive[40] ^= 1;  // in the packed content
  EXPECT_THROW(ReadZip(archive), ZipError);
}

}  // namespace
