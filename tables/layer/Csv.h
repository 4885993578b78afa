#pragma once

#include <string>
#include <string_view>
#include <vector>

// Comma-separated text as spreadsheets write it: cells may stand in quotes, with "" for a quote.
struct CsvRecord {
  std::vector<std::string> cells;
  // Of its first character, from 1.
  int line;
  // A quote opens that does not close where a cell ends. What follows in its line is one cell then.
  bool isTorn = false;
};

std::vector<CsvRecord> ReadCsv(std::string_view text);
