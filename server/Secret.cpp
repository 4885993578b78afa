#include "server/Secret.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <algorithm>
#include <stdexcept>

#include "engine/system/Cipher.h"

namespace {

// 16 MB and some 50 ms for each try.
constexpr uint64_t scryptRounds = 16384, scryptBlock = 8, scryptLanes = 1;
constexpr uint64_t scryptMemory = 64 << 20;

const unsigned char* BytesOf(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

}  // namespace

std::string MakeSecret(size_t bytes) {
  std::string secret(bytes, '\0');
  if (RAND_bytes(reinterpret_cast<unsigned char*>(secret.data()), static_cast<int>(bytes)) != 1)
    throw std::runtime_error("this machine has no random numbers");
  return ToUrlText(secret);
}

std::string DigestOf(std::string_view secret) { return ToUrlText(Digest(secret)); }

std::string HashPassword(std::string_view password, std::string_view salt) {
  std::string hash(32, '\0');
  if (EVP_PBE_scrypt(password.data(), password.size(), BytesOf(salt), salt.size(), scryptRounds,
                     scryptBlock, scryptLanes, scryptMemory,
                     reinterpret_cast<unsigned char*>(hash.data()), hash.size()) != 1)
    throw std::runtime_error("no password can be hashed");
  return ToUrlText(hash);
}

bool IsSameSecret(std::string_view a, std::string_view b) {
  return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

std::string Sign(std::string_view text, std::string_view key) {
  std::string signature(EVP_MAX_MD_SIZE, '\0');
  unsigned int size = 0;
  if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), BytesOf(text), text.size(),
            reinterpret_cast<unsigned char*>(signature.data()), &size))
    throw std::runtime_error("nothing can be signed");
  signature.resize(size);
  return ToUrlText(signature);
}

std::string ToUrlText(std::string_view bytes) {
  std::string text = ToBase64(bytes);
  text.resize(std::min(text.find('='), text.size()));
  std::replace(text.begin(), text.end(), '+', '-');
  std::replace(text.begin(), text.end(), '/', '_');
  return text;
}

std::string FromUrlText(std::string text) {
  std::replace(text.begin(), text.end(), '-', '+');
  std::replace(text.begin(), text.end(), '_', '/');
  text.resize((text.size() + 3) / 4 * 4, '=');
  try {
    return FromBase64(text);
  } catch (const CipherError&) {
    return {};
  }
}
