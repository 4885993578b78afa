/*
 * Finds the phrases of Japanese or Chinese text by adding up weights. OnLoad turns the written
 * weights into tables of scores by position; FindBeginnings then picks a model by the letters of
 * the text and asks it about each place after the first. Blanks, digits and katakana are settled
 * by fixed rules before the weights are counted.
 */
#include "engine/text/PhraseModel.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/TextValue.h"
#include "engine/text/Utf8.h"

DATA_ASSET(PhraseModel)

namespace {

constexpr int longestKey = 3;

bool IsKana(char32_t letter) { return letter >= 0x3041 && letter < 0x3100; }
// In which foreign words are written. Between two of them may stand a dot.
bool IsKatakana(char32_t letter) { return letter >= 0x30A1 && letter < 0x3100 && letter != U'・'; }

std::u32string Letters(std::string_view text) {
  std::u32string letters;
  while (!text.empty()) letters += TakeLetter(text);
  return letters;
}

}  // namespace

void PhraseModel::OnLoad() {
  for (const std::string& ending : endings) lettersOfEndings.push_back(Letters(ending));
  for (const Weights& one : weights) {
    Scores& known = scores.emplace_back(one.first);
    const std::vector<std::string_view> parts = SplitList(one.scores, ' ');
    for (size_t index = 0; index + 1 < parts.size(); index += 2) {
      int score = 0;
      const std::u32string key = Letters(parts[index]);
      if (key.size() > longestKey || !FromText(parts[index + 1], score))
        Fault("\"" + std::string(parts[index]) + "\" has no score", "weights", scores.size());
      known.ofLetters[key] = score;
      // Half of this total is the bar in IsBeginning: with just の 4438 and から -120 it is 4318, so
      // の alone passes with 8876 and から alone fails with -240.
      doubt += score;
    }
  }
}

bool PhraseModel::IsWrittenWithoutBlanks(char32_t letter) {
  // Korean is left out, as it is written with blanks: its letters from U+3130 to U+318F fall into
  // the first gap.
  return (letter >= 0x2E80 && letter < 0x3130) || (letter >= 0x3190 && letter < 0xA4D0) ||
         (letter >= 0xF900 && letter < 0xFB00) || (letter >= 0xFF00 && letter < 0xFFA0) ||
         (letter >= 0x20000 && letter < 0x40000);
}

// The place must be at least 1, since the letter before it is read.
bool PhraseModel::IsBeginning(std::u32string_view letters, int place) const {
  const char32_t before = letters[place - 1];
  if (before == ' ') return true;
  // A number keeps what it counts.
  if (before >= '0' && before <= '9') return false;
  if (IsKatakana(before) && IsKatakana(letters[place])) return IsEnding(letters, place);
  int sum = 0;
  for (const Scores& one : scores) {
    // With first at -2, place 5 looks up the groups that start at letter 3.
    const int first = place + one.first;
    if (first < 0 || first >= static_cast<int>(letters.size())) continue;
    for (int length = 1; length <= longestKey; ++length) {
      const auto score = one.ofLetters.find(std::u32string(letters.substr(first, length)));
      if (score != one.ofLetters.end()) sum += score->second;
    }
  }
  return 2 * sum > doubt;
}

bool PhraseModel::IsEnding(std::u32string_view letters, int place) const {
  // No word is a single letter: "リクエスト" does not end with "クエスト".
  if (place < 2 || !IsKatakana(letters[place - 2])) return false;
  // More may follow the ending, as を does in "スキルチケットを".
  return std::ranges::any_of(lettersOfEndings, [rest = letters.substr(place)](const auto& ending) {
    return rest.starts_with(ending);
  });
}

std::vector<bool> PhraseModel::FindBeginnings(std::u32string_view letters) {
  // The first letter always begins a phrase, and without a model every letter does.
  std::vector<bool> beginnings(letters.size(), true);
  const bool isJapanese = std::ranges::any_of(letters, IsKana);
  const auto model = Load<PhraseModel>(isJapanese ? "JapanesePhrases" : "ChinesePhrases");
  for (size_t place = 1; model && place < letters.size(); ++place)
    beginnings[place] = model->IsBeginning(letters, static_cast<int>(place));
  return beginnings;
}
