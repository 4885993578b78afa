#pragma once

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// A PostgreSQL of one's own, where this machine has one. It listens in its own folder only, so that
// many may run side by side.
class LentPostgres {
 public:
  static bool IsThere() { return std::system(("test -x " + Program("postgres")).c_str()) == 0; }

  // Settings as postgres takes them: "-c max_connections=20".
  explicit LentPostgres(const std::string& settings = "-c fsync=off") : settings(settings) {
    folder = (std::filesystem::temp_directory_path() / "veldan-postgres-XXXXXX").string();
    if (!mkdtemp(folder.data())) throw std::runtime_error("there is no room for a PostgreSQL");
    address = "postgresql://postgres@/postgres?host=" + folder;
    // Also when the program ends without a word.
    end = popen(("cat; " + Signal("CONT") + Stopping() + "; rm -r " + folder).c_str(), "we");
    Do("test $(id -u) != 0 || chown postgres " + folder);
    Do(Run("initdb", "--username=postgres --auth=trust --no-sync --no-locale --encoding=UTF8"));
    Start();
  }
  ~LentPostgres() { pclose(end); }
  LentPostgres(const LentPostgres&) = delete;

  void Start() {
    Do(Run("pg_ctl", "--wait --log=" + folder + "/log --options=\"-k " + folder +
                         " -c listen_addresses= " + settings + "\" start"));
  }
  // As if its machine had lost its power.
  void Stop() { Do(Stopping()); }
  // As if its machine had vanished: whoever is connected stays so, and nobody answers.
  void Freeze() { Do(Signal("STOP")); }
  void Thaw() { Do(Signal("CONT")); }

  std::string address;

 private:
  static void Do(const std::string& command) {
    if (std::system(command.c_str()) != 0) throw std::runtime_error("this fails: " + command);
  }
  static std::string Program(const char* name) {
    return std::string("$(ls -d /usr/lib/postgresql/*/bin/") + name + " | tail -1)";
  }
  // It refuses to run as root.
  std::string Run(const char* program, const std::string& arguments) const {
    return "cd /; $(test $(id -u) != 0 || echo runuser -u postgres --) " + Program(program) +
           " --pgdata=" + folder + "/data " + arguments + " >/dev/null 2>&1";
  }
  std::string Stopping() const { return Run("pg_ctl", "--wait --mode=immediate stop"); }
  std::string Signal(const std::string& name) const {
    return "server=$(head -1 " + folder + "/data/postmaster.pid); kill -" + name +
           " $server $(ps -o pid= --ppid $server) 2>/dev/null; ";
  }

  const std::string settings;
  std::string folder;
  FILE* end;
};
