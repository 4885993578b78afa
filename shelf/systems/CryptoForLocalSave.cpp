/*
 * Encrypts texts with AES and writes them as Base64, and goes the opposite way to read them. Both
 * directions fetch the key anew, so the password must stay the same between writing and reading.
 */
#include "shelf/systems/CryptoForLocalSave.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

#include "engine/system/Cipher.h"
#include "shelf/systems/LocalSaveConfig.h"

namespace {

constexpr size_t keySize = 16;

// Also the initialisation vector.
std::string Key() {
  const char* own = std::getenv("VELDAN_SAVE_PASSWORD");
  // Only the first 16 characters count: of 20, the last 4 change nothing.
  const std::string key =
      std::string(own ? own : LocalSaveConfig::Instance()->password, 0, keySize);
  // Below 128 a character is one byte, so the cut splits none.
  const bool isPlain = std::all_of(key.begin(), key.end(), [](unsigned char c) { return c < 128; });
  if (key.size() < keySize || !isPlain)
    throw std::runtime_error("the password of the local save needs at least 16 plain characters");
  return key;
}

}  // namespace

std::string CryptoForLocalSave::AESEncrypt128(std::string_view plain) {
  const std::string key = Key();
  return ToBase64(EncryptAes(plain, key, key));
}

std::string CryptoForLocalSave::AESDecrypt128(std::string_view encrypt) {
  const std::string key = Key();
  return DecryptAes(FromBase64(encrypt), key, key);
}
