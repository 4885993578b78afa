#include "tables/layer/Csv.h"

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
        for (++at; at < text.size(); ++at) {
          if (text[at] == '"') {
            if (at + 1 == text.size() || text[at + 1] != '"') break;
            ++at;
          }
          if (text[at] == '\n') ++line;
          cell += text[at];
        }
        if (at < text.size()) ++at;
      }
      const size_t end = std::min(text.find_first_of(",\n", at), text.size());
      cell += text.substr(at, end - at);
      isLast = end == text.size() || text[end] == '\n';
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
