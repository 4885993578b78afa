#include "tables/growth/DB_GrowthTier.h"

#include <set>

#include "tables/layer/Tables.h"

// The preview has a button for each from the second on.
constexpr int mostGroups = 7;

void DB_GrowthTier::CheckRows(TableCheck& check) {
  check.Needs({"GrowthTier1"});
  check.Numbered("GrowthTier");
  std::set<std::string> known;
  int64_t start = 0;
  int group = 1;
  ForEachEntity([&](const DB_GrowthTier& row) {
    if (row.tier() != row.Position() + 1) check.Fault(row, "tier", "is the number in its name");
    if (row.tierGroup() < group || row.tierGroup() > mostGroups)
      check.Fault(row, "tierGroup",
                  "groups follow one another, 1 to " + std::to_string(mostGroups));
    group = row.tierGroup();
    int64_t points = 0;
    for (const char* field : {"status1", "status2", "status3"}) {
      const auto& name = row.Get<std::string>(field);
      if (const auto training = View<DB_TrainingView>::Find(name)) points += training->levelMax();
      // It would have its levels from the start.
      if (!known.insert(name).second) check.Fault(row, field, name + " belongs to a tier already");
    }
    if (row.requirement1() <= 0 || row.requirement2() <= row.requirement1() ||
        points <= row.requirement2())
      check.Fault(row, "requirement1",
                  "both marks lie between 0 and the tier's " + std::to_string(points) + " points");
    else if (row.requirementView1() != start + row.requirement1())
      check.Fault(row, "requirementView1", "the tier begins at " + std::to_string(start));
    else if (row.requirementView2() != start + row.requirement2())
      check.Fault(row, "requirementView2", "the tier begins at " + std::to_string(start));
    start += points;
    // Only the first is paid.
    if (row.reward1().size() != 1) check.Fault(row, "reward1", "is one item");
    if (row.reward2().size() != 1) check.Fault(row, "reward2", "is one item");
  });
}
