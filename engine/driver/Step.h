#pragma once

#include <string_view>
#include <vector>

class Driver;

// What a script can do. Whoever stands above the engine adds what he knows, in a line:
//
//   STEP("jump PLACE [ITEM]", Jump)
//
// The first word is the step's name, and all of it is how the usage tells of it. The function gets
// what the script says after the name, and throws when it cannot be done.
struct Step {
  std::string_view usage;
  void (*play)(Driver& game, std::string_view rest);

  std::string_view Name() const { return usage.substr(0, usage.find(' ')); }

  // By name.
  static const std::vector<Step>& All();
  static bool Add(Step step);
};

#define STEP(usage, ...) STEP_NUMBERED(__COUNTER__, usage, __VA_ARGS__)
#define STEP_NUMBERED(number, usage, ...) STEP_ADDED(number, usage, __VA_ARGS__)
#define STEP_ADDED(number, usage, ...) \
  static const bool isStep##number = ::Step::Add({usage, __VA_ARGS__});
