#include "tables/items/ItemCheck.h"

#include "tables/common/DB_DataGradeInfo.h"
#include "tables/equipment/DB_EquipStatusView.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/equipment/DB_Option.h"
#include "tables/items/DB_InventoryView.h"

namespace {

// All rows of the table, as the view sees them.
template <class View>
void ForEach(const TableCheck& check,
             const std::function<void(const TableRow&, const View&)>& look) {
  for (const TableRow* row : check.GetTable().Rows()) look(*row, dynamic_cast<const View&>(*row));
}

}  // namespace

void CheckItems(TableCheck& check, std::initializer_list<InventoryType> kinds) {
  ForEach<DB_InventoryView>(check, [&](const TableRow& row, const DB_InventoryView& item) {
    if (item.name().empty()) check.Fault(row, "name", "an item needs a name");
    if (std::find(kinds.begin(), kinds.end(), item.inventoryType()) == kinds.end())
      check.Fault(row, "inventoryType", "is not what this table holds");
    if (item.grade() < 1 || item.grade() > DB_DataGradeInfo::CountEntities())
      check.Fault(row, "grade", "there is no such grade");
    if (item.titleLocalizationKey().empty())
      check.Fault(row, "titleLocalizationKey", "players can't read what it is");
    if (item.spriteIcon().empty()) check.Fault(row, "spriteIcon", "players can't see what it is");
  });
}

void CheckLevels(TableCheck& check) {
  check.AboveZero({"levelMax"});
  ForEach<DB_EquipmentView>(check, [&](const TableRow& row, const DB_EquipmentView& item) {
    if (item.levelMax() > 1 && std::min(item.levelupCostMin(), item.levelupCostMax()) < 1)
      check.Fault(row, "levelupCostMin", "its levels cost nothing");
  });
}

void CheckWorn(TableCheck& check) {
  ForEach<DB_EquipStatusView>(check, [&](const TableRow& row, const DB_EquipStatusView& item) {
    const auto& owned = dynamic_cast<const DB_EquipmentView&>(row).statusOwn();
    const auto& worn = item.statusEquip();
    const auto& bonus = item.optionBonusStatus();
    // Without an owned stat the other two don't count either.
    if (owned.empty()) check.Fault(row, "statusOwn", "it gives nothing at all");
    // All three are noted under the item's name, one for each stat.
    if (owned == worn || owned == bonus || (worn == bonus && !worn.empty()))
      check.Fault(row, "statusEquip", "owned, worn and bonus stat must be three different ones");
    if (item.optionGroup().empty()) return;
    const auto options = DB_Option::FindEntities(
        [&](const DB_Option& option) { return option.randomGroup() == item.optionGroup(); });
    if (options.empty()) check.Fault(row, "optionGroup", "Option has no rows of this group");
    if (item.optionBonusRank() < 1)
      check.Fault(row, "optionBonusRank", "the bonus would hold without any options");
    for (const auto& option : options)
      if (option->resultKey() == bonus)
        check.Fault(row, "optionBonusStatus", "options give this stat and would take its place");
  });
}
