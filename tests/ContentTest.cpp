#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/driver/Driver.h"
#include "tables/layer/Tables.h"

namespace {

std::string Lines(const std::vector<std::string>& faults) {
  std::string lines;
  for (const auto& fault : faults) lines += fault + "\n";
  return lines;
}

}  // namespace

// Everything that ships: whatever names something else names it rightly.
TEST(Content, HasNoFaultInItsTables) { EXPECT_EQ(Lines(Tables::Check()), ""); }

TEST(Content, HasNoFaultInItsTemplatesScenesAndDataAssets) {
  const Driver game;
  EXPECT_EQ(Lines(Assets::Check()), "");
}
