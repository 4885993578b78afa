#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

// Something that was not encrypted or encoded as expected, or not with that key.
class CipherError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// AES-128 in CBC mode with PKCS#7 padding. Key and initialisation vector have 16 bytes each.
std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view vector);
std::string DecryptAes(std::string_view encrypted, std::string_view key, std::string_view vector);

std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

// The SHA-256 digest of any bytes: 32 of them.
std::string Digest(std::string_view bytes);
