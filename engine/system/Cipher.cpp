/*
 * Wraps OpenSSL for AES, Base64 and SHA-256, with strings as plain holders of bytes. Both AES
 * directions run through RunAes and differ only in a flag. The calls share no state, and failures
 * that are noticed come out as CipherError.
 */
#include "engine/system/Cipher.h"

#include <openssl/evp.h>

#include <memory>

#include "engine/core/TextValue.h"

namespace {

constexpr size_t blockSize = 16;

const unsigned char* Bytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string RunAes(std::string_view input, std::string_view key, std::string_view vector,
                   bool isEncrypting) {
  // OpenSSL reads 16 bytes from each, whatever their length, so a shorter one would be read past
  // its end.
  if (key.size() != blockSize || vector.size() != blockSize)
    throw CipherError("a key or an initialisation vector that is not 16 bytes long");
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(
      EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
  // Padding adds 1 to 16 bytes: 5 become 16, and 16 become 32. One block more is enough for both
  // directions.
  std::string output(input.size() + blockSize, '\0');
  int count = 0, rest = 0;
  // The order matters: the last step writes behind what the update wrote and, when decrypting,
  // checks the padding.
  if (!EVP_CipherInit_ex(context.get(), EVP_aes_128_cbc(), nullptr, Bytes(key), Bytes(vector),
                         isEncrypting) ||
      !EVP_CipherUpdate(context.get(), Bytes(output), &count, Bytes(input),
                        static_cast<int>(input.size())) ||
      !EVP_CipherFinal_ex(context.get(), Bytes(output) + count, &rest))
    throw CipherError("a text that is damaged or was encrypted with another key");
  output.resize(count + rest);
  return output;
}

}  // namespace

std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view vector) {
  return RunAes(plain, key, vector, true);
}

std::string DecryptAes(std::string_view encrypted, std::string_view key, std::string_view vector) {
  return RunAes(encrypted, key, vector, false);
}

std::string ToBase64(std::string_view bytes) {
  // With room for the zero that is written behind it.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  // 5 bytes give 8 characters; the count returned leaves out the zero.
  text.resize(EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size())));
  return text;
}

std::string FromBase64(std::string_view text) {
  text = Trim(text);
  // Without any '=' the search gives npos, and the size stands in for it.
  const size_t digits = std::min(text.find('='), text.size());
  const size_t padding = text.size() - digits;
  const bool isPadded = padding <= 2 && text.find_first_not_of('=', digits) == text.npos;
  std::string bytes(text.size() / 4 * 3, '\0');
  if (text.size() % 4 != 0 || !isPadded ||
      EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size())) !=
          static_cast<int>(bytes.size()))
    throw CipherError("a text that is no Base64");
  // The decoder turns padding into zero bytes and counts them: "QUI=" gives 3 bytes, of which the
  // 2 of "AB" stay.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

std::string Digest(std::string_view bytes) {
  std::string digest(EVP_MAX_MD_SIZE, '\0');
  unsigned length = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), &length, EVP_sha256(), nullptr))
    throw CipherError("a digest could not be made");
  // The buffer has room for the longest digest OpenSSL knows; SHA-256 fills 32 bytes.
  digest.resize(length);
  return digest;
}
