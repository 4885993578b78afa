#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/content/DataAsset.h"

// Knows where a phrase begins in a language that writes without blanks: there a line may break
// without tearing a word.
class PhraseModel : public DataAsset {
 public:
  // How much letters speak for a new phrase, where the first of them stands so far from its
  // beginning: "の 4438 から -120".
  struct Weights {
    int first = 0;
    std::string scores;
    FIELDS(first, scores)
  };
  std::vector<Weights> weights;
  // With which longer foreign words end, as "スキルチケット" does. The weights would tear those
  // anywhere: a line breaks before such an ending, or not at all.
  std::vector<std::string> endings;
  FIELDS(weights, endings)

  static bool IsWrittenWithoutBlanks(char32_t letter);
  // For each letter of a Japanese or Chinese text, whether a phrase begins with it.
  static std::vector<bool> FindBeginnings(std::u32string_view letters);

 protected:
  void OnLoad() override;

 private:
  bool IsBeginning(std::u32string_view letters, int place) const;
  bool IsEnding(std::u32string_view letters, int place) const;

  struct Scores {
    int first;
    std::unordered_map<std::u32string, int> ofLetters;
  };
  std::vector<Scores> scores;
  std::vector<std::u32string> lettersOfEndings;
  // What speaks against a new phrase from the outset.
  int doubt = 0;
};
