#pragma once

#include <algorithm>
#include <cstdio>
#include <exception>
#include <span>
#include <string>
#include <vector>

#include "engine/core/TextValue.h"

// What the programs beside the game have in common: see RunTool.
using Words = std::span<const std::string>;

// Thrown by one that was asked for what it does not know.
struct WrongUse {};

// Fills these, one after the other, as far as there are words.
template <class... Values>
void ReadWords(Words words, Values&... values) {
  size_t place = 0;
  const auto isRead = [&](auto& value) {
    return place == words.size() || FromText(words[place++], value);
  };
  if (!(isRead(values) && ...) || place < words.size()) throw WrongUse();
}

// Runs a program, which gives what it ends with, on the words after its name. Whoever asks for help
// or is misunderstood reads its uses.
inline int RunTool(int count, char** arguments, const char* uses, int (*run)(Words)) {
  const std::vector<std::string> words(arguments + 1, arguments + count);
  try {
    if (std::ranges::find(words, "--help") == words.end()) return run(words);
    std::fputs(uses, stdout);
    return 0;
  } catch (const WrongUse&) {
    std::fputs(uses, stderr);
    return 2;
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
