#include "tables/common/DB_DataContentOpen.h"

#include "tables/common/DB_DataResource.h"
#include "tables/common/E_Limitation.h"
#include "tables/layer/Tables.h"

void DB_DataContentOpen::CheckRows(TableCheck& check) {
  for (const auto& [name, content] : EnumMembers<E_Limitation>())
    if (content != E_Limitation::NONE) check.Needs({name});
  ForEachEntity([&](const DB_DataContentOpen& row) {
    if (const std::string icon = "Opened_" + row.name();
        !row.openTitle().empty() && !DB_DataResource::GetEntity(icon))
      check.Fault(row, "openTitle", "is told with a picture: DataResource has no row " + icon);
    const auto counter = DB_DataRequirement::GetEntity(row.requirement());
    if (counter && counter->type() == RequirementType::Count)
      check.Fault(row, "requirement", "is a Count, which keeps no total: this would never open");
  });
}
