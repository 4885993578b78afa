#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// A PostgreSQL of one's own, where this machine has one. It listens in its own folder only, so that
// many may run side by side.
class LentPostgres {
 public:
  static bool IsThere() { return std::system(("test -x " + Program("postgres")).c_str()) == 0; }

  // Settings as postgres takes them: "-c max_connections=20".
  explicit LentPostgres(const std::string& settings = "-c fsync=off") : settings(settings) {
    folder = (std::filesystem::temp_directory_path() / "veldan-postgres-XXXXXX").string();
    if (!mkdtemp(folder.data())) return;
    address = "postgresql://postgres@/postgres?host=" + folder;
    std::system(("test $(id -u) != 0 || chown postgres " + folder).c_str());
    Do("initdb", "--username=postgres --auth=trust --no-sync --no-locale --encoding=UTF8");
    Start();
  }
  ~LentPostgres() {
    Stop();
    std::filesystem::remove_all(folder);
  }
  LentPostgres(const LentPostgres&) = delete;

  void Start() {
    Do("pg_ctl", "--wait --log=" + folder + "/log --options=\"-k " + folder +
                     " -c listen_addresses= " + settings + "\" start");
  }
  // As if its machine had lost its power.
  void Stop() { Do("pg_ctl", "--wait --mode=immediate stop"); }
  // As if its machine had vanished: whoever is connected stays so, and nobody answers.
  void Freeze() { Signal("STOP"); }
  void Thaw() { Signal("CONT"); }

  std::string address;

 private:
  static std::string Program(const char* name) {
    return std::string("$(ls -d /usr/lib/postgresql/*/bin/") + name + " | tail -1)";
  }
  // It refuses to run as root.
  void Do(const char* program, const std::string& arguments) const {
    const std::string command =
        Program(program) + " --pgdata=" + folder + "/data " + arguments + " >/dev/null 2>&1";
    std::system(("cd /; if [ $(id -u) = 0 ]; then exec runuser -u postgres -- " + command +
                 "; else exec " + command + "; fi")
                    .c_str());
  }
  void Signal(const std::string& name) const {
    std::system(("server=$(head -1 " + folder + "/data/postmaster.pid); kill -" + name +
                 " $server $(ps -o pid= --ppid $server)")
                    .c_str());
  }

  const std::string settings;
  std::string folder;
};
