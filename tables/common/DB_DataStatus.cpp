#include "tables/common/DB_DataStatus.h"

#include "tables/layer/Tables.h"

void DB_DataStatus::CheckRows(TableCheck& check) {
  using Orvik::StatusCalculationType;
  ForEachEntity([&](const DB_DataStatus& row) {
    if (row.calculationType() == StatusCalculationType::custom && row.name() != "TotalDamage")
      check.Fault(row, "calculationType", "only TotalDamage has a formula of its own");
    if (row.calculationType() == StatusCalculationType::multiplier && row.defaultValue() == 0)
      check.Fault(row, "defaultValue", "a product that starts at 0 stays there");
    if (row.statusFinal().empty()) check.Fault(row, "statusFinal", "nothing tells how to show it");
  });
  // A change runs on along these links within one call.
  check.NoCircles("affetingStatus", [](const TableRow& from) {
    const auto& row = static_cast<const DB_DataStatus&>(from);
    std::vector<const TableRow*> fed;
    if (const auto next = GetEntity(row.affetingStatus())) fed.push_back(next.Get());
    if (const auto next = row.maxValueExchangeStatus()) fed.push_back(next.Get());
    ForEachEntity([&](const DB_DataStatus& reader) {
      if (const auto* inputs = reader.affectedStatus())
        if (std::find(inputs->begin(), inputs->end(), RowPtr<DB_DataStatus>(&row)) != inputs->end())
          fed.push_back(&reader);
    });
    return fed;
  });
}
