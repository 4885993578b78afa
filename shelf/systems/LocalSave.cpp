/*
 * Stores a text encrypted under a name and reads it back. Both directions build the path with
 * PathOf, so a name leads to the same file each time.
 */
#include "shelf/systems/LocalSave.h"

#include <stdexcept>

#include "engine/system/Storage.h"
#include "shelf/systems/CryptoForLocalSave.h"

namespace {

std::string PathOf(const std::string& fileName) {
  // Checked before the name becomes part of a path; "slot1" ends as "slot1.json" in the storage
  // folder.
  if (!IsPlainFileName(fileName))
    throw std::invalid_argument("\"" + fileName + "\" is no name for a save file");
  return StorageFolder() + "/" + fileName + ".json";
}

}  // namespace

void LocalSave::WriteSaveFile(std::string_view json, const std::string& fileName) {
  if (!ReplaceFile(PathOf(fileName), CryptoForLocalSave::AESEncrypt128(json)))
    throw std::runtime_error("the save file \"" + fileName + "\" could not be written");
}

std::string LocalSave::LoadSaveFile(const std::string& fileName) {
  const auto content = ReadFile(PathOf(fileName));
  // Tells a file that could not be read from one that fails to decrypt.
  if (!content) throw std::runtime_error("there is no save file \"" + fileName + "\"");
  return CryptoForLocalSave::AESDecrypt128(*content);
}
