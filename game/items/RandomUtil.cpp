/*
 * Draws results in proportion to their weights. A number below the total is reduced by one weight
 * after another, and the entry that takes it below zero is the result. GetRandomViewList gathers
 * the rows of a pool and their total, from which GetRandomList draws repeatedly without removing
 * anything, so results can repeat. TotalOf and Draw do the same for the chances that the header's
 * templates collect. A draw that finds nothing logs an error and returns an empty text.
 */
#include "game/items/RandomUtil.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "game/items/InventoryModel.h"
#include "tables/layer/DB_RandomView.h"

namespace Tandrel {

namespace {

// Pools of items: what is beyond the player's level is not in them.
bool HoldsItems(const Table& pool) {
  constexpr std::string_view pools[] = {"GachaAccessory", "GachaEquipment", "GachaSkill",
                                        "GachaSpiritStone"};
  return std::find(std::begin(pools), std::end(pools), pool.Name()) != std::end(pools);
}

}  // namespace

RandomUtil::WeightedList RandomUtil::GetRandomViewList(const Table& pool,
                                                       std::string_view randomGroup,
                                                       std::string_view filter) {
  const bool holdsItems = HoldsItems(pool);
  // A filter of blanks counts as none; any other is searched for as given, untrimmed.
  const bool isFiltered = !Trim(filter).empty();
  WeightedList list;
  for (const TableRow* row : pool.Rows()) {
    // Rows that are not random views give null here and are passed over.
    const auto* view = dynamic_cast<const DB_RandomView*>(row);
    if (!view || view->randomGroup() != randomGroup) continue;
    if (isFiltered && view->resultKey().find(filter) == std::string::npos) continue;
    if (holdsItems && !InventoryModel::IsValidItem(view->resultKey())) continue;
    list.first.push_back(view);
    // Only rows that passed the checks count, so leaving some out raises the share of the rest: of
    // weights 10, 30 and 60 without the last, the first has 10 in 40 instead of 10 in 100.
    list.second += view->weight();
  }
  return list;
}

std::vector<std::string> RandomUtil::GetRandomList(const Table& pool, std::string_view randomGroup,
                                                   int count, std::string_view filter) {
  const auto [rows, totalWeight] = GetRandomViewList(pool, randomGroup, filter);
  std::vector<std::string> results;
  for (int i = 0; i < count; ++i) {
    std::string result = GetRandomResult(rows, totalWeight, randomGroup);
    // Nobody may get an item without a name.
    if (result.empty()) break;
    results.push_back(std::move(result));
  }
  return results;
}

std::string RandomUtil::GetRandomResult(const std::vector<RowPtr<DB_RandomView>>& rows,
                                        int64_t totalWeight, std::string_view randomGroup) {
  // The total must be the sum of these very rows; with a larger one the loop could run out without
  // a result.
  int64_t drawn = Random::Int64(0, totalWeight);
  for (const auto& row : rows) {
    // With weights 10, 30 and 60, a drawn 35 becomes 25 and then -5, which picks the second row. A
    // row of weight 0 is never picked, as it cannot take the number below zero.
    drawn -= row->weight();
    if (drawn < 0) return row->resultKey();
  }
  Log::Error("nothing can be drawn from \"" + std::string(randomGroup) +
             "\": " + std::to_string(rows.size()) + " rows weigh " + std::to_string(totalWeight));
  return "";
}

int64_t RandomUtil::TotalOf(const std::vector<Chance>& chances) {
  int64_t total = 0;
  for (const Chance& chance : chances) total += chance.weight;
  return total;
}

std::string RandomUtil::Draw(const std::vector<Chance>& chances) {
  int64_t drawn = Random::Int64(0, TotalOf(chances));
  for (const Chance& chance : chances) {
    drawn -= chance.weight;
    if (drawn < 0) return std::string(chance.result);
  }
  Log::Error("nothing can be drawn: " + std::to_string(chances.size()) + " chances weigh " +
             std::to_string(TotalOf(chances)));
  return "";
}

}  // namespace Tandrel
