#include "tables/allies/DB_Colleague.h"

#include <set>

#include "tables/allies/DB_ColleagueTechTree.h"
#include "tables/items/ItemCheck.h"

void DB_Colleague::CheckRows(TableCheck& check) {
  check.Needs({"Colleague1"});
  CheckItems(check, {InventoryType::Colleague});
  check.AboveZero({"attackDamage", "attackSpeed", "attackRange"});
  std::set<std::string> trees;
  ForEachEntity([&](const DB_Colleague& row) {
    if (row.skill().empty()) check.Fault(row, "skill", "an ally needs a skill");
    if (row.statusOwn().empty()) check.Fault(row, "statusOwn", "it gives nothing to its owner");
    if (!DB_ColleagueTechTree::FindEntity(
            [&](const auto& node) { return node.techTreeGroup() == row.techTreeGroup(); }))
      check.Fault(row, "techTreeGroup", "ColleagueTechTree has no rows of this group");
    // A node raises its stat once, whoever has learned it.
    if (!trees.insert(row.techTreeGroup()).second)
      check.Fault(row, "techTreeGroup", "another ally learns from this tree");
  });
}
