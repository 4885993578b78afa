#include "game/server/UnsentSave.h"

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "engine/system/Storage.h"
#include "server/Secret.h"

UnsentSave::UnsentSave(const std::string& userID)
    : path(StorageFolder() + "/unsent_" + DigestOf(userID) + ".json") {}

UnsentSave::~UnsentSave() {
  if (!worker.joinable()) return;
  {
    std::lock_guard lock(mutex);
    isEnding = true;
  }
  changed.notify_one();
  worker.join();
}

UnsentSave::Content UnsentSave::Read() const {
  Content content;
  const auto text = ReadFile(path);
  if (!text) return content;
  try {
    ReadJson(*text, content);
  } catch (const JsonError& error) {
    Log::Error("cannot read " + path + ": " + error.what());
    Leave(*text);
  }
  return content;
}

void UnsentSave::Leave(std::string_view save) const { ReplaceFile(path + ".left", save); }

void UnsentSave::Erase() {
  std::error_code error;
  std::filesystem::remove(path + ".left", error);
  Drop();
}

void UnsentSave::Want(std::string content) {
  std::lock_guard lock(mutex);
  wanted = std::move(content);
  if (!worker.joinable()) worker = std::thread(&UnsentSave::Work, this);
  changed.notify_one();
}

void UnsentSave::Work() {
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [&] { return isEnding || wanted; });
    if (!wanted) return;
    const std::string content = *std::exchange(wanted, std::nullopt);
    lock.unlock();
    std::error_code error;
    if (content.empty())
      std::filesystem::remove(path, error);
    else
      isKept = ReplaceFile(path, content);
    lock.lock();
  }
}
