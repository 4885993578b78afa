#include "framework/text/ShownName.h"

#include "engine/text/MarkedText.h"
#include "engine/text/Utf8.h"

namespace {

// As long as a player may choose his, and as the one that he begins with.
constexpr int longestName = 14;

}  // namespace

std::string ShownName(std::string_view name) {
  std::string shown;
  for (int count = 0; !name.empty(); ++count) {
    if (count == longestName) {
      shown += "…";
      break;
    }
    const char32_t letter = TakeLetter(name);
    AppendLetter(shown, letter < ' ' ? ' ' : letter);
  }
  return MarkedText::Untagged(shown);
}
