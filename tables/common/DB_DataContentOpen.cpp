#include "tables/common/DB_DataContentOpen.h"

#include "tables/common/E_Limitation.h"
#include "tables/layer/Tables.h"

void DB_DataContentOpen::CheckRows(TableCheck& check) {
  for (const auto& [name, content] : EnumMembers<E_Limitation>())
    if (content != E_Limitation::NONE) check.Needs({name});
  ForEachEntity([&](const DB_DataContentOpen& row) {
    const auto counter = DB_DataRequirement::GetEntity(row.requirement());
    if (counter && counter->type() == RequirementType::Count)
      check.Fault(row, "requirement", "is a Count, which keeps no total: this would never open");
  });
}
