#pragma once

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <stdexcept>
#include <string>

#include "tests/Program.h"

// The server as a program of its own, which may open only so many files.
class ServerProgram {
 public:
  ServerProgram(const std::string& store, rlimit files) {
    int ends[2];
    if (pipe(ends) != 0) throw std::runtime_error("no pipe");
    const std::string program = Program("veldan-server");
    child = fork();
    if (child == 0) {
      dup2(ends[1], STDOUT_FILENO);
      setrlimit(RLIMIT_NOFILE, &files);
      execl(program.c_str(), "veldan-server", "--port", "0", "--store", store.c_str(), nullptr);
      _exit(1);
    }
    close(ends[1]);
    output = fdopen(ends[0], "r");
    if (fscanf(output, "%*[^=]=http://127.0.0.1:%hu", &port) != 1)
      throw std::runtime_error("the server does not start");
  }
  ~ServerProgram() {
    kill(child, SIGTERM);
    waitpid(child, nullptr, 0);
    fclose(output);
  }
  ServerProgram(const ServerProgram&) = delete;

  uint16_t port = 0;

 private:
  pid_t child;
  FILE* output;
};
