#include "engine/system/Storage.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <map>
#include <mutex>
#include <stdexcept>

#include "engine/core/Log.h"

namespace {

class OpenFile {
 public:
  OpenFile(const std::string& path, int flags)
      : file(open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
  ~OpenFile() {
    if (file >= 0) close(file);
  }
  OpenFile(const OpenFile&) = delete;

  explicit operator bool() const { return file >= 0; }

  bool Read(std::string& content) {
    char block[1 << 16];
    ssize_t count;
    while ((count = read(file, block, sizeof(block))) != 0) {
      if (count > 0)
        content.append(block, count);
      else if (errno != EINTR)
        return false;
    }
    return true;
  }
  bool Write(std::string_view content) {
    while (!content.empty()) {
      const ssize_t count = write(file, content.data(), content.size());
      if (count > 0)
        content.remove_prefix(count);
      else if (count == 0 || errno != EINTR)
        return false;
    }
    return true;
  }
  bool Flush() { return fsync(file) == 0; }
  // Not every disk can tell; then nobody else has it.
  bool Lock() { return flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; }

 private:
  int file;
};

std::string Reason(std::string_view what, const std::string& path) {
  const int error = errno;
  return std::string(what) + " " + path + ": " + std::strerror(error);
}

// One for each file: saving the settings does not wait for a slow disk to take in a player's state.
std::mutex& MutexOf(const std::string& path) {
  static std::mutex mutex;
  static std::map<std::string, std::mutex> mutexes;
  std::lock_guard lock(mutex);
  return mutexes[path];
}

// Of a variable that names a folder. A relative one would be another with every start.
std::string Named(const char* variable) {
  const char* folder = std::getenv(variable);
  return folder && *folder == '/' ? folder : "";
}

std::string UserFolder() {
  if (const std::string data = Named("XDG_DATA_HOME"); !data.empty()) return data + "/Veldan";
  std::string home = Named("HOME");
  // Whatever starts without a session has none, but the user still does.
  if (const passwd* user = home.empty() ? getpwuid(getuid()) : nullptr) home = user->pw_dir;
  if (home.empty())
    throw std::runtime_error(
        "Veldan finds no folder for your progress. Name one in VELDAN_STORAGE.");
  return home + "/.local/share/Veldan";
}

}  // namespace

std::string StorageFolder() {
  const char* named = std::getenv("VELDAN_STORAGE");
  std::string folder = named && *named ? named : UserFolder();
  while (folder.size() > 1 && folder.ends_with('/')) folder.pop_back();
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  return folder;
}

bool ClaimStorage() {
  static OpenFile lock(StorageFolder() + "/lock", O_RDWR | O_CREAT);
  return lock.Lock();
}

std::optional<std::string> ReadFile(const std::string& path) {
  OpenFile file(path, O_RDONLY);
  if (!file && errno == ENOENT) return std::nullopt;
  std::string content;
  if (!file || !file.Read(content)) throw std::runtime_error(Reason("cannot read", path));
  return content;
}

bool ReplaceFile(const std::string& path, std::string_view content, const std::string& before) {
  // Two threads that save the same file must not write into each other's new one.
  std::lock_guard lock(MutexOf(path));

  const std::string fresh = path + ".new";
  const auto isWritten = [&] {
    OpenFile file(fresh, O_WRONLY | O_CREAT | O_TRUNC);
    return file && file.Write(content) && file.Flush();
  };
  const auto isKept = [&] {
    return before.empty() || rename(path.c_str(), before.c_str()) == 0 || errno == ENOENT;
  };
  if (!isWritten() || !isKept() || rename(fresh.c_str(), path.c_str()) != 0) {
    Log::Error(Reason("cannot write", path));
    unlink(fresh.c_str());
    return false;
  }
  // The new name itself is only safe once the folder is.
  OpenFile folder(std::filesystem::path(path).parent_path().string(), O_RDONLY | O_DIRECTORY);
  if (folder) folder.Flush();
  return true;
}

std::string NameAside(const std::string& path) {
  std::string aside = path + ".damaged";
  std::error_code error;
  for (int number = 2; std::filesystem::exists(aside, error); ++number)
    aside = path + ".damaged" + std::to_string(number);
  return aside;
}

bool IsPlainFileName(std::string_view name) {
  constexpr std::string_view forbidden("/\\:\0", 4);
  return !name.empty() && name.find_first_of(forbidden) == name.npos && name != "." &&
         name.find("..") == name.npos;
}
