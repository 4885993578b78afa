#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/driver/Driver.h"
#include "tables/Tables.h"

namespace {

std::string Lines(const std::vector<std::string>& faults) {
  std::string lines;
  for (const auto& fault : faults) lines += fault + "\n";
  return lines;
}

}  // namespace

// Everything that ships: whatever names something else names it rightly.
TEST(Content, HasNoFaultInItsTables) {
  auto faults = Tables::Check();
  // The tests have tables of their own, without files.
  std::erase_if(faults, [](const std::string& fault) { return fault.find("/Test") != fault.npos; });
  EXPECT_EQ(Lines(faults), "");
}

TEST(Content, HasNoFaultInItsTemplatesScenesAndDataAssets) {
  const Driver game;
  EXPECT_EQ(Lines(Assets::Check()), "");
}
