/*
 * Puts player names between bold tags and checks that the marked text shows them as typed, apart
 * from line breaks and overlong names.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/text/MarkedText.h"
#include "framework/text/ShownName.h"

TEST(ShownName, IsReadAsItIsTypedButNeverLongerThanNamesAre) {
  // The cut falls between characters, not bytes, so a Korean syllable of three bytes stays whole.
  const struct {
    std::string name;
    const char* shown;
  } cases[] = {{"user2147483646", "user2147483646"},
               {"별을쫓는토끼", "별을쫓는토끼"},
               {"<size=300>Pip", "<size=300>Pip"},
               {"<<b>b>Pip</b>", "<<b>b>Pip</b>"},
               {"< br >A<br>", "< br >A<br>"},
               {"<sprite=Gold>", "<sprite=Gold>"},
               {"a\nb", "a b"},
               {"a < b", "a < b"},
               {"", ""},
               {std::string(7 << 20, 'x'), "xxxxxxxxxxxxxx…"},
               {"별별별별별별별별별별별별별별별", "별별별별별별별별별별별별별별…"}};
  for (const auto& [name, shown] : cases) {
    const MarkedText text("<b>" + ShownName(name) + "</b> has won");
    EXPECT_EQ(text.Plain(), std::string(shown) + " has won");
    // A size or sprite on any piece would mean that a tag within the name took effect.
    EXPECT_TRUE(std::all_of(text.pieces.begin(), text.pieces.end(),
                            [](const auto& piece) { return piece.size == 0 && !piece.sprite; }));
  }
}
