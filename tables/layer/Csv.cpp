/*
 * Splits comma-separated text into records in one pass, keeping for each the line it starts in.
 * ReadCsv goes cell by cell and leaves a cell that opens with a quote to ReadQuoted; when that
 * finds no proper end, the rest of the line becomes one cell and the record is marked torn.
 */
#include "tables/layer/Csv.h"

#include <algorithm>
#include <optional>

namespace {

constexpr auto none = std::string_view::npos;

// What stands in the quotes that open at the text's start, and how long it is with them; nothing
// when they do not close where a cell ends.
std::optional<std::pair<std::string, size_t>> ReadQuoted(std::string_view text) {
  std::string cell;
  size_t at = 1;
  // For "a""b",c the first round adds a and one quote and goes on at 4; the second adds b and
  // returns a"b with length 6.
  for (size_t end; (end = text.find('"', at)) != none; at = end + 2) {
    cell += text.substr(at, end - at);
    const std::string_view rest = text.substr(end + 1);
    if (rest.starts_with('"'))
      cell += '"';
    else if (rest.empty() || rest[0] == ',' || rest[0] == '\n' || rest.starts_with("\r\n"))
      return std::pair(std::move(cell), end + 1);
    else
      break;
  }
  return std::nullopt;
}

}  // namespace

std::vector<CsvRecord> ReadCsv(std::string_view text) {
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  std::vector<CsvRecord> records;
  int line = 1;
  size_t at = 0;
  while (at < text.size()) {
    CsvRecord record{{}, line};
    for (bool isLast = false; !isLast;) {
      std::string cell;
      if (at < text.size() && text[at] == '"') {
        if (auto quoted = ReadQuoted(text.substr(at))) {
          cell = std::move(quoted->first);
          at += quoted->second;
          line += static_cast<int>(std::count(cell.begin(), cell.end(), '\n'));
        } else {
          record.isTorn = true;
        }
      }
      const size_t end =
          std::min(text.find_first_of(record.isTorn ? "\n" : ",\n", at), text.size());
      cell += text.substr(at, end - at);
      isLast = end == text.size() || text[end] == '\n';
      // With \r\n as line end the search stops at the \n, so the \r is still in the cell, also
      // behind a closing quote.
      if (isLast && cell.ends_with('\r')) cell.pop_back();
      at = end + 1;
      record.cells.push_back(std::move(cell));
    }
    ++line;
    const bool isBlank = record.cells.size() == 1 && record.cells[0].empty();
    if (!isBlank) records.push_back(std::move(record));
  }
  return records;
}
