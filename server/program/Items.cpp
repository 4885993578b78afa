#include "server/program/Items.h"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <numeric>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/core/AssetFolder.h"

namespace {

// What a table of items has that others lack. What grows in the town is none that can be given.
bool HoldsItems(const std::string& columns) {
  const auto has = [&](const char* column) { return columns.find(column) != columns.npos; };
  return has(",inventoryType,") && has(",titleLocalizationKey,") && !has(",produceType,");
}

std::vector<std::string> AllItems() {
  std::vector<std::string> names;
  for (const auto& [table, path] : ListFiles(AssetFolder() + "/tables", {".csv"})) {
    std::ifstream file(path);
    std::string line;
    if (!std::getline(file, line) || !HoldsItems(line)) continue;
    while (std::getline(file, line)) names.push_back(line.substr(0, line.find(',')));
  }
  return names;
}

// How many letters to add, leave out or change, in whichever case.
size_t Distance(const std::string& a, const std::string& b) {
  std::vector<size_t> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (size_t i = 0; i < a.size(); ++i) {
    size_t diagonal = std::exchange(row[0], i + 1);
    for (size_t j = 0; j < b.size(); ++j) {
      const bool isSame = std::tolower(static_cast<unsigned char>(a[i])) ==
                          std::tolower(static_cast<unsigned char>(b[j]));
      const size_t changed = diagonal + !isSame;
      diagonal = row[j + 1];
      row[j + 1] = std::min({changed, diagonal + 1, row[j] + 1});
    }
  }
  return row.back();
}

}  // namespace

void CheckItem(const std::string& name) {
  const std::vector<std::string> items = AllItems();
  if (items.empty())
    throw std::runtime_error("the game's tables are not in " + AssetFolder() +
                             "/tables: nobody knows its items. VELDAN_ASSETS names another folder");
  if (std::ranges::count(items, name)) return;
  const auto nearest = std::ranges::min_element(
      items, {}, [&](const std::string& item) { return Distance(name, item); });
  throw std::runtime_error("there is no item \"" + name + "\"; the nearest is \"" + *nearest +
                           "\"");
}
