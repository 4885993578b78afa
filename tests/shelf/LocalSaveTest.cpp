#include <gtest/gtest.h>

#include <filesystem>

#include "engine/system/Cipher.h"
#include "engine/system/Storage.h"
#include "shelf/systems/CryptoForLocalSave.h"
#include "shelf/systems/LocalSave.h"
#include "tests/Environment.h"
#include "tests/shelf/Shelf.h"

namespace {

class LocalSaves : public testing::Test {
 protected:
  const Shelf shelf;
};

TEST_F(LocalSaves, ATextComesBackFromAFileThatDoesNotShowIt) {
  const std::string text = R"({"이름":"벨단","gold":12})";
  LocalSave::WriteSaveFile("an earlier and much longer text, of which nothing may stay behind",
                           "LocalSaveTest");
  LocalSave::WriteSaveFile(text, "LocalSaveTest");
  EXPECT_EQ(LocalSave::LoadSaveFile("LocalSaveTest"), text);
  EXPECT_EQ(ReadFile(StorageFolder() + "/LocalSaveTest.json"),
            CryptoForLocalSave::AESEncrypt128(text));
}

TEST_F(LocalSaves, TheFormatStaysReadable) {
  const Environment password("VELDAN_SAVE_PASSWORD", "abcdefghijklmnopqrst");
  EXPECT_EQ(CryptoForLocalSave::AESEncrypt128("Hello"), "7GSbF2glMezoGBw0Iafi6A==");
  EXPECT_EQ(CryptoForLocalSave::AESDecrypt128("7GSbF2glMezoGBw0Iafi6A=="), "Hello");
  EXPECT_EQ(CryptoForLocalSave::AESEncrypt128("").size(), 24u);
  EXPECT_EQ(CryptoForLocalSave::AESEncrypt128("sixteen letters.").size(), 44u);
}

TEST_F(LocalSaves, WhatCanNotBeReadOrWrittenThrows) {
  EXPECT_THROW(LocalSave::LoadSaveFile("NeverWritten"), std::runtime_error);
  for (const char* name : {"", "..", "../save", "a/b", "a\\b"})
    EXPECT_THROW(LocalSave::WriteSaveFile("{}", name), std::invalid_argument) << name;

  const std::string encrypted = CryptoForLocalSave::AESEncrypt128("a text");
  EXPECT_THROW(CryptoForLocalSave::AESDecrypt128("no Base64!"), CipherError);
  const Environment another("VELDAN_SAVE_PASSWORD", "another password");
  EXPECT_THROW(CryptoForLocalSave::AESDecrypt128(encrypted), CipherError);
  const Environment tooShort("VELDAN_SAVE_PASSWORD", "short");
  EXPECT_THROW(CryptoForLocalSave::AESEncrypt128("a text"), std::runtime_error);
}

}  // namespace
