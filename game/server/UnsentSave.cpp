#include "game/server/UnsentSave.h"

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "engine/system/Storage.h"
#include "server/Secret.h"

UnsentSave::UnsentSave(const std::string& userID)
    : path(StorageFolder() + "/unsent_" + DigestOf(userID) + ".json") {}

UnsentSave::Content UnsentSave::Read() const {
  Content content;
  const auto text = ReadFile(path);
  if (!text) return content;
  try {
    ReadJson(*text, content);
  } catch (const JsonError& error) {
    Log::Error("cannot read " + path + ": " + error.what());
    Leave(*text);
    Drop();
  }
  return content;
}

bool UnsentSave::Keep(std::string_view content) const { return ReplaceFile(path, content); }

void UnsentSave::Drop() const {
  std::error_code error;
  std::filesystem::remove(path, error);
}

void UnsentSave::Leave(std::string_view save) const { ReplaceFile(path + ".left", save); }

void UnsentSave::Erase() const {
  std::error_code error;
  std::filesystem::remove(path + ".left", error);
  Drop();
}
