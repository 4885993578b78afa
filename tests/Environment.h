/*
 * Remembers what the variable held on construction and puts that back on destruction, or unsets it
 * if there was nothing.
 */
#pragma once

#include <cstdlib>
#include <string>

// Sets an environment variable while it lives.
class Environment {
 public:
  Environment(const char* name, const std::string& value) : name(name) {
    const char* before = std::getenv(name);
    wasSet = before;
    old = before ? before : "";
    setenv(name, value.c_str(), true);
  }
  ~Environment() { wasSet ? setenv(name, old.c_str(), true) : unsetenv(name); }
  Environment(const Environment&) = delete;
  Environment& operator=(const Environment&) = delete;

 private:
  // Only the pointer is kept, so the text must outlive this object.
  const char* name;
  std::string old;
  bool wasSet;
};
