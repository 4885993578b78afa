#include "game/save/SaveFile.h"

#include <strings.h>

#include <algorithm>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/system/Cipher.h"
#include "engine/system/Storage.h"

namespace {

constexpr std::string_view checkKey = R"(,"check":")";
constexpr std::string_view checkEnd = R"("})";
constexpr size_t checkDigits = 16;

// Ten times what any player gathers. Reading more might not fit a phone's memory.
constexpr uintmax_t largest = 8 << 20;

std::string CheckOf(std::string_view text) {
  return ToBase64(Digest(text).substr(0, checkDigits * 3 / 4));
}

// The check that stands at the end of the text, if there is one.
std::string_view FindCheck(std::string_view text) {
  constexpr size_t length = checkKey.size() + checkDigits + checkEnd.size();
  if (text.size() < length) return {};
  const std::string_view end = text.substr(text.size() - length);
  return end.starts_with(checkKey) && end.ends_with(checkEnd) ? end : std::string_view();
}

// The part "GameEvent" stands in the file as "gameEvent".
std::string KeyOf(SaveType part) {
  std::string key = EnumName(part);
  key[0] += 'a' - 'A';
  return key;
}

// None for what is no part of a save. Other writers use other cases.
std::optional<SaveType> PartOf(std::string_view key) {
  for (const auto& [name, part] : EnumMembers<SaveType>())
    if (part != SaveType::NONE && key.size() == name.size() &&
        strncasecmp(key.data(), name.data(), name.size()) == 0)
      return part;
  return std::nullopt;
}

// The document, if it is still what was written. One without a check comes from elsewhere, and has
// nothing but parts; else the check itself is what was damaged.
JsonValue ReadDocument(const std::string& text) {
  const std::string_view end = FindCheck(text);
  const std::string_view guarded(text.data(), text.size() - end.size());
  if (!end.empty() && end.substr(checkKey.size(), checkDigits) != CheckOf(guarded))
    throw JsonError("it has changed since it was written");
  JsonValue document = JsonValue::Parse(text);
  if (end.empty() && !std::all_of(document.Keys().begin(), document.Keys().end(), PartOf))
    throw JsonError("it has changed since it was written");
  return document;
}

// Also when nobody can tell: only what is surely missing makes a new player.
bool IsThere(const std::string& file) {
  std::error_code error;
  return std::filesystem::symlink_status(file, error).type() !=
         std::filesystem::file_type::not_found;
}

bool PutAside(const std::string& file) {
  std::error_code error;
  std::filesystem::rename(file, NameAside(file), error);
  if (error) Log::Error("cannot set aside " + file + ": " + error.message());
  return !error;
}

}  // namespace

SaveFile::SaveFile(std::string path) : path(std::move(path)), before(this->path + ".before") {}

SaveFile::~SaveFile() {
  if (!worker.joinable()) return;
  {
    std::lock_guard lock(mutex);
    isEnding = true;
  }
  changed.notify_one();
  worker.join();
}

std::string SaveFile::OwnerOf(const std::string& path) {
  for (const std::string& file : {path, path + ".before"}) {
    try {
      const auto text = ReadFile(file);
      if (!text) continue;
      const JsonValue document = ReadDocument(*text);
      for (size_t i = 0; i < document.size(); ++i)
        if (PartOf(document.Keys()[i]) == SaveType::Main) return document[i]["userId"].ToString();
    } catch (const std::exception&) {
      // Loading it will tell.
    }
  }
  return {};
}

void SaveFile::Erase(const std::string& path) {
  const std::filesystem::path whole(path);
  std::error_code error;
  for (const auto& file : std::filesystem::directory_iterator(whole.parent_path(), error))
    if (file.path().filename().string().starts_with(whole.filename().string()))
      std::filesystem::remove_all(file.path(), error);
}

SaveStore::Found SaveFile::Load(const std::function<bool(const JsonValue& document)>& take) {
  const bool isThere = IsThere(path);
  if (isThere && Read(path, take)) return Found::Newest;
  if (!IsThere(before)) return isThere ? Found::Unreadable : Found::Nothing;
  if (!Read(before, take)) return Found::Unreadable;
  // Killed between its two steps, a save leaves only the one before it. That is no damage.
  if (!isThere) return Found::Newest;
  return PutAside(path) ? Found::Older : Found::Unreadable;
}

bool SaveFile::Read(const std::string& file, const std::function<bool(const JsonValue&)>& take) {
  try {
    if (std::filesystem::file_size(file) > largest) throw std::runtime_error("it is too large");
    loaded = ReadDocument(ReadFile(file).value());
    if (take(loaded)) return true;
  } catch (const std::exception& error) {
    Log::Error("cannot load " + file + ": " + error.what());
  }
  loaded = {};
  return false;
}

bool SaveFile::SetAside() {
  bool areGone = true;
  for (const std::string& file : {path, before})
    if (IsThere(file) && !PutAside(file)) areGone = false;
  return areGone;
}

void SaveFile::Save(Parts parts) {
  if (parts.empty()) return;
  {
    std::lock_guard lock(mutex);
    isStored = false;
    std::move(parts.begin(), parts.end(), std::back_inserter(waiting));
  }
  if (!worker.joinable()) worker = std::thread(&SaveFile::Work, this);
  changed.notify_one();
}

std::vector<SaveType> SaveFile::TakeFailed() {
  std::lock_guard lock(mutex);
  return std::exchange(failed, {});
}

void SaveFile::Work() {
  // What was loaded stays in the file, also parts that only another version of the game knows.
  for (size_t i = 0; i < loaded.size(); ++i) {
    const std::string& key = loaded.Keys()[i];
    const auto part = PartOf(key);
    if (key != "check") texts[part ? KeyOf(*part) : key] = loaded[i].ToText();
  }
  loaded = {};

  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [&] { return isEnding || !waiting.empty(); });
    if (waiting.empty()) return;
    const Parts parts = std::exchange(waiting, {});
    lock.unlock();
    for (const auto& [part, text] : parts) texts[KeyOf(part)] = text;
    isRefused = !Write();
    lock.lock();
    isStored = !isRefused && waiting.empty();
    if (isRefused)
      for (const auto& [part, text] : parts) failed.push_back(part);
  }
}

bool SaveFile::Write() {
  std::string text;
  for (const auto& [key, part] : texts)
    text.append(text.empty() ? "{\"" : ",\"").append(key).append("\":").append(part);
  const std::string check = CheckOf(text);
  text.append(checkKey).append(check).append(checkEnd);
  return ReplaceFile(path, text, before);
}
