#pragma once

#include <gmock/gmock.h>

#include "engine/core/AssetFolder.h"
#include "engine/system/Storage.h"
#include "tables/layer/Csv.h"
#include "tables/layer/Tables.h"

// The game's content with one cell changed, and part of the one line that tells it.
struct SpoiltCell {
  const char* table;
  const char* row;
  const char* column;
  const char* cell;
  const char* fault;
};

// What the check says about the table with that cell.
inline std::vector<std::string> FaultsWith(const SpoiltCell& spoilt) {
  auto records = ReadCsv(*ReadFile(AssetFolder() + "/tables/" + spoilt.table + ".csv"));
  const auto& titles = records.front().cells;
  const auto at = std::find(titles.begin(), titles.end(), spoilt.column) - titles.begin();
  std::string csv;
  for (auto& record : records) {
    if (record.cells.front() == spoilt.row) record.cells.at(at) = spoilt.cell;
    for (const auto& text : record.cells) csv += "\"" + text + "\",";
    csv.back() = '\n';
  }
  Table& table = *Tables::Find(spoilt.table);
  table.Define(csv);
  TableCheck check(table);
  table.Check(check);
  table.Unload();
  return check.faults;
}

inline void ExpectFaults(const std::vector<SpoiltCell>& cells) {
  for (const SpoiltCell& spoilt : cells)
    EXPECT_THAT(FaultsWith(spoilt), testing::ElementsAre(testing::HasSubstr(spoilt.fault)))
        << spoilt.table << ", " << spoilt.row << ", " << spoilt.column;
}
