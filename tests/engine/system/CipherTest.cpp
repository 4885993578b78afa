/*
 * Checks encryption, Base64 and the digest against fixed expected texts, and that decryption
 * undoes encryption. Malformed input has to end in a CipherError. The key and the start vector are
 * shared constants of 16 bytes each.
 */
#include <gtest/gtest.h>

#include "engine/system/Cipher.h"

namespace {

const std::string key = "\x2b\x7e\x15\x16\x28\xae\xd2\xa6\xab\xf7\x15\x88\x09\xcf\x4f\x3c";
// The length is given because the first byte is zero, where a plain C string would end.
const std::string vector("\x00\x01\x02\x03\x04\x05\x06\x07\x08\x09\x0a\x0b\x0c\x0d\x0e\x0f", 16);

TEST(Cipher, EncryptsByTheStandard) {
  const std::string plain = FromBase64("a8G+4i5An5bpPX4Rc5MXKg==");
  // Only the first block is compared, as a full block of padding follows the 16 bytes of text.
  EXPECT_EQ(ToBase64(EncryptAes(plain, key, vector).substr(0, 16)), "dkmrrIEZskbO6Y6bEukZfQ==");
}

TEST(Cipher, ATextComesBackWithItsKeyOnly) {
  for (const std::string text :
       {"", "벨단", "exactly 16 bytes", "a text that is somewhat longer"}) {
    const std::string encrypted = EncryptAes(text, key, vector);
    // Padding is added even to whole blocks: 0 bytes become 16, and 16 become 32.
    EXPECT_EQ(encrypted.size(), text.size() / 16 * 16 + 16);
    EXPECT_EQ(DecryptAes(encrypted, key, vector), text);
  }
  const std::string encrypted = EncryptAes("text", key, vector);
  EXPECT_THROW(DecryptAes(encrypted, vector, vector), CipherError);
  EXPECT_THROW(DecryptAes(encrypted.substr(1), key, vector), CipherError);
  EXPECT_THROW(DecryptAes("", key, vector), CipherError);
  EXPECT_THROW(EncryptAes("text", "short", vector), CipherError);
}

TEST(Cipher, Base64BothWays) {
  const std::pair<std::string, std::string> cases[] = {
      {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {{"\0\xff\xfe", 3}, "AP/+"}};
  for (const auto& [bytes, text] : cases) {
    EXPECT_EQ(ToBase64(bytes), text);
    EXPECT_EQ(FromBase64(text), bytes);
  }
  EXPECT_EQ(FromBase64("Zm9v\n"), "foo");
  // Wrong or missing padding, data after padding, and letters outside the standard alphabet.
  for (const char* text : {"Zg=", "Zg", "Z===", "====", "Zg==Zg==", "Z=9v", "Zm9!", "Zm-_"})
    EXPECT_THROW(FromBase64(text), CipherError) << text;
}

TEST(Cipher, DigestsByTheStandard) {
  EXPECT_EQ(ToBase64(Digest("abc")), "ungWv48Bz+pBQUDeXa4iI7ADYaOWF3qctBD/YfIAFa0=");
}

}  // namespace
