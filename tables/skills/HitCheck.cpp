#include "tables/skills/HitCheck.h"

#include "tables/layer/Tables.h"

void CheckHits(TableCheck& check) {
  for (const TableRow* row : check.GetTable().Rows()) {
    const auto& ratios = row->Get<std::vector<float>>("damageRatio");
    if (ratios.empty()) check.Fault(*row, "damageRatio", "it never hits");
    if (row->Get<std::vector<float>>("damageDelay").size() < ratios.size())
      check.Fault(*row, "damageDelay", "every hit needs its delay");
  }
}
