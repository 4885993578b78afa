/*
 * Lets the hero fight at length with every skill, ends the battle, and checks that active objects,
 * stats and time scale are as before. Making a Remains takes the measure, so it has to come after
 * End.
 */
#include <gtest/gtest.h>

#include "engine/core/Scenes.h"
#include "game/stats/StatusConnector.h"
#include "tests/Trials.h"
#include "tests/characters/EndlessBattle.h"

namespace {

struct Remains {
  long living = std::ranges::count_if(Scenes::All(), [](auto* one) { return one->IsActive(); });
  // Pools keep what the busiest moment needed.
  size_t made = Scenes::All().size();
  std::vector<double> stats;

  Remains() {
    for (const auto& [name, stat] : EnumMembers<FinalStatusType>())
      if (stat != FinalStatusType::None) stats.push_back(StatusConnector::GetValue(stat));
  }
};

}  // namespace

TEST(HoursOfSkills, LeaveNothingBehind) {
  EndlessBattle battle;
  // A shorter round first, so that what is made once and kept is already counted.
  battle.FightWithAll(30);
  battle.End();
  const Remains before;
  for (int hour = 0; hour < Trials(1); ++hour) {
    EXPECT_EQ(battle.FightWithAll(150), std::vector<std::string>());
    battle.End();
    const Remains after;
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_EQ(after.living, before.living);
    EXPECT_LT(after.made, before.made * 1.2);
    EXPECT_EQ(after.stats, before.stats);
  }
}
