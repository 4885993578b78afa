/*
 * Draws table rows at random, each in proportion to its weight within its group. GetRandomList
 * gathers the rows once, with filter and item check, and draws from them repeatedly, so a result
 * can come more than once. The overload that takes a table draws once by way of ChancesOf, which
 * also reads the boxes' contents but applies neither filter nor item check. Both subtract weights
 * from a drawn number until it falls below zero.
 */
#include "framework/RandomUtil.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "game/InventoryModel.h"

namespace Tandrel {

namespace {

// Pools of items: what is beyond the player's level is not in them.
bool HoldsItems(const Table& table) {
  constexpr std::string_view pools[] = {"GachaAccessory", "GachaEquipment", "GachaSkill",
                                        "GachaSpiritStone"};
  return std::find(std::begin(pools), std::end(pools), table.Name()) != std::end(pools);
}

// A row that may be drawn. The boxes' contents name group and weight in their own way, and their
// result is the row itself.
struct Chance {
  // Only a view; GetRandomResult makes a string of it before it returns.
  std::string_view result;
  int64_t weight;
};

// Both the total and the walk in GetRandomResult are built from this, so they cover the same rows
// in the same order.
std::vector<Chance> ChancesOf(const Table& table, std::string_view randomGroup) {
  std::vector<Chance> chances;
  const bool isBox = table.Name() == "InventoryConsumableGroup";
  for (const TableRow* row : table.Rows()) {
    if (isBox) {
      if (row->Get<std::string>("itemGroup") == randomGroup)
        chances.push_back({row->RowName(), row->Get<int>("rewardWeight")});
    } else if (const auto* view = dynamic_cast<const DB_RandomView*>(row)) {
      if (view->randomGroup() == randomGroup)
        chances.push_back({view->resultKey(), view->weight()});
    }
  }
  return chances;
}

}  // namespace

RandomUtil::WeightedList RandomUtil::GetRandomViewList(const Table& table,
                                                       std::string_view randomGroup,
                                                       std::string_view filter) {
  // The filter counts for this one table only, and a blank one counts as none.
  const bool isFiltered = table.Name() == "GachaEquipment" && !Trim(filter).empty();
  WeightedList list;
  for (const TableRow* row : table.Rows()) {
    const auto* view = dynamic_cast<const DB_RandomView*>(row);
    if (!view || view->randomGroup() != randomGroup) continue;
    if (isFiltered && view->resultKey().find(filter) == std::string::npos) continue;
    if (HoldsItems(table) && !InventoryModel::IsValidItem(view->resultKey())) continue;
    list.first.push_back(view);
    // Sums only the rows kept, so leaving some out raises the chances of the rest: of weights 10,
    // 30 and 60 without the last, the first has 10 in 40.
    list.second += view->weight();
  }
  return list;
}

std::vector<std::string> RandomUtil::GetRandomList(const Table& table, std::string_view randomGroup,
                                                   int count, std::string_view filter) {
  const auto [rows, totalWeight] = GetRandomViewList(table, randomGroup, filter);
  std::vector<std::string> results;
  for (int i = 0; i < count; ++i) {
    std::string result = GetRandomResult(rows, totalWeight, randomGroup);
    // Nobody may get an item without a name.
    if (result.empty()) break;
    results.push_back(std::move(result));
  }
  return results;
}

// totalWeight must be the sum of exactly these rows' weights; were it larger, some draws would run
// past the last row and end in the error below.
std::string RandomUtil::GetRandomResult(const std::vector<RowPtr<DB_RandomView>>& rows,
                                        int64_t totalWeight, std::string_view randomGroup) {
  int64_t drawn = Random::Int64(0, totalWeight);
  for (const auto& row : rows) {
    // With weights 10, 30 and 60, a drawn 35 becomes 25, then -5, and the second row wins. A row
    // of weight 0 can never turn the number negative, so it is never drawn.
    drawn -= row->weight();
    if (drawn < 0) return row->resultKey();
  }
  Log::Error("랜덤안됨 웨이트" + std::to_string(totalWeight) + "그룹이름" +
             std::string(randomGroup) + "개수" + std::to_string(rows.size()));
  return "";
}

std::string RandomUtil::GetRandomResult(const Table& table, std::string_view randomGroup) {
  int64_t drawn = Random::Int64(0, GetTotalWeight(table, randomGroup));
  for (const Chance& chance : ChancesOf(table, randomGroup)) {
    drawn -= chance.weight;
    if (drawn < 0) return std::string(chance.result);
  }
  Log::Error("랜덤안됨");
  return "";
}

int64_t RandomUtil::GetTotalWeight(const Table& table, std::string_view randomGroup) {
  int64_t total = 0;
  for (const Chance& chance : ChancesOf(table, randomGroup)) total += chance.weight;
  return total;
}

}  // namespace Tandrel
