#pragma once

#include <string>
#include <string_view>

// Keeps texts in files out of sight of the curious; it is no protection against the determined, for
// the game knows the key.
class CryptoForLocalSave {
 public:
  // To Base64 of the encrypted text. The same text always gives the same.
  static std::string AESEncrypt128(std::string_view plain);
  // Throws a CipherError for what was not made by AESEncrypt128 with the same password.
  static std::string AESDecrypt128(std::string_view encrypt);
};
