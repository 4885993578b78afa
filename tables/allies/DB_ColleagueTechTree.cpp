#include "tables/allies/DB_ColleagueTechTree.h"

#include <map>

#include "engine/core/TextValue.h"
#include "tables/layer/Tables.h"

namespace {

// The page has room for so many side by side.
constexpr int nodesPerTier = 3;

std::vector<const TableRow*> LearnedBefore(const TableRow& row) {
  std::vector<const TableRow*> nodes;
  const auto& names = static_cast<const DB_ColleagueTechTree&>(row).previousTech();
  for (const auto name : SplitList(names, '|'))
    if (const auto node = DB_ColleagueTechTree::GetEntity(name)) nodes.push_back(node.Get());
  return nodes;
}

}  // namespace

void DB_ColleagueTechTree::CheckRows(TableCheck& check) {
  check.Needs({"TechTree1_1"});
  check.AboveZero({"tier", "levelMax", "cost"});
  check.NoCircles("previousTech", LearnedBefore);
  std::map<std::pair<std::string, int>, int> counts;
  ForEachEntity([&](const DB_ColleagueTechTree& row) {
    if (++counts[{row.techTreeGroup(), row.tier()}] > nodesPerTier)
      check.Fault(row, "tier", "there is room for three in a tier");
    // While another ally fights, only these are taken back.
    const bool isIndividual = row.techTreeAbility().starts_with("ColleageIndividual");
    if (row.type() != TechTreeType::Skill && row.techTreeAbility().empty())
      check.Fault(row, "techTreeAbility", "it raises nothing");
    if (isIndividual != (row.type() == TechTreeType::Individual))
      check.Fault(row, "type", "Individual goes with the stats of the ally itself");
    const auto before = LearnedBefore(row);
    if (before.size() != SplitList(row.previousTech(), '|').size())
      check.Fault(row, "previousTech", "names a node that there is not");
    for (const TableRow* node : before)
      if (static_cast<const DB_ColleagueTechTree*>(node)->techTreeGroup() != row.techTreeGroup())
        check.Fault(row, "previousTech", "names a node of another tree");
  });
}
