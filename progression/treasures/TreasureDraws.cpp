/*
 * Draws treasures at random for coins and books the result. A play call works out how many to
 * draw, GachaTreasure picks them one by one against a working count of copies, and only then are
 * the coins spent and the copies added to the inventory. A copy counts as a level, so the limits
 * come from the levels still open as well as from the coins and the configured maximum. Other code
 * hears of a successful draw through TreasuresDrawn.
 */
#include "progression/treasures/TreasureDraws.h"

#include <algorithm>

#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "engine/system/Random.h"
#include "framework/saved/UserInfoLong.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GachaTreasureConfig.h"
#include "game/root/GameConfig.h"
#include "game/save/parts/SavedInventory.h"
#include "tables/gacha/DB_GachaTreasure.h"
#include "tables/items/CurrencyType.h"
#include "tables/treasures/DB_Treasure.h"

namespace {

// Only rows of this random group take part in a draw.
constexpr std::string_view pool = "1";

// What the coins pay for.
int64_t Affordable() {
  const int64_t cost = TreasureDraws::GachaOneCost();
  // Whole draws only: 250 coins at a cost of 100 pay for 2. A cost of zero or less gives 0, which
  // avoids the division and means that nothing can be drawn.
  return cost > 0 ? CurrencyModel::GetCount(CurrencyType::TreasureCoin) / cost : 0;
}

IndexedMap<int64_t> GetOwned() {
  IndexedMap<int64_t> owned;
  // This list also holds items that are not treasures. Only those with a treasure row are counted.
  for (const auto& item : SavedInventory::Instance().inventoryEtc)
    if (DB_Treasure::GetEntity(item->identifier)) owned[item->identifier] += item->value;
  return owned;
}

void Draw(int64_t order) {
  std::vector<std::string> newTreasures;
  const auto drawn = TreasureDraws::GachaTreasure(order, newTreasures);
  if (drawn.empty()) {
    // An empty result can also mean that no levels are left, so the message about coins appears
    // only when not even one draw can be paid.
    if (Affordable() < 1) CurrencyModel::ToastForCurrencyLack();
    return;
  }
  // TreasuresDrawn holds references to the two locals here, so whoever receives it must copy what
  // it wants to keep.
  Answers<TreasuresDrawn>::Ask({drawn, newTreasures});
}

}  // namespace

const GachaTreasureConfig& TreasureDraws::GachaTreasureConfig() {
  return *GameConfig::Instance()->gachaTreasureConfig;
}

int64_t TreasureDraws::GachaOne() { return GachaTreasureConfig().gachaCount[0]; }
int64_t TreasureDraws::GachaMultiMax() { return GachaTreasureConfig().gachaCount[1]; }
int64_t TreasureDraws::GachaMultiMin() { return GachaTreasureConfig().gachaMin; }
int64_t TreasureDraws::GachaOneCost() { return GachaTreasureConfig().baseCost; }

// Not a mere reading: it also cuts saved values down to the treasure's highest level. A value of
// 12 with a highest level of 10 is stored as 10 and adds 10.
int64_t TreasureDraws::GetNowAllTreasureLevel() {
  int64_t levels = 0;
  for (const auto& item : SavedInventory::Instance().inventoryEtc) {
    const auto treasure = DB_Treasure::GetEntity(item->identifier);
    if (!treasure) continue;
    // What an older version of the game gave beyond the highest level.
    item->value = std::min(item->value, treasure->levelMax());
    levels += item->value;
  }
  return levels;
}

int64_t TreasureDraws::GetRemainingLevels() {
  return GachaTreasureConfig().maxAllTreasureLevel - GetNowAllTreasureLevel();
}

// With too few coins for the smallest multiple draw, the count ignores the coins and tells what
// would be possible with enough. For a minimum of 10, a maximum of 50 and 100 open levels, coins
// for 4 draws give {false, 50} and coins for 30 give {true, 30}.
TreasureDraws::GachaMaxCount TreasureDraws::GetGachaMaxCount() {
  const int64_t capped = std::min(GetRemainingLevels(), GachaMultiMax()), affordable = Affordable();
  const bool canDraw = affordable >= GachaMultiMin();
  return {canDraw, canDraw ? std::min(affordable, capped) : capped};
}

int64_t TreasureDraws::CalcMaxValue() {
  // Here the coins count in every case, so the result can be drawn right away.
  return std::min({GetRemainingLevels(), Affordable(), GachaMultiMax()});
}

TreasureDraws::Copies TreasureDraws::GachaTreasure(int64_t order,
                                                   std::vector<std::string>& newTreasureList) {
  newTreasureList.clear();
  // An order above the limit is cut down to it, and one below 1 becomes 1.
  const int64_t draws = std::min(std::max<int64_t>(order, 1), GetGachaMaxCount().count);
  // The limit leaves out the coins while they do not pay for the smallest multiple draw, so they
  // are checked again. Coins for 3 draws allow an order of 1 but give nothing for an order of 5.
  if (draws < 1 || Affordable() < draws) return {};

  // A working copy that grows with each draw, so that later draws of the same call see the earlier
  // ones and no treasure goes past its highest level.
  auto owned = GetOwned();
  Copies drawn;
  int64_t count = 0;
  for (; count < draws; ++count) {
    const std::string treasure = GetGachaItem(owned);
    // When nothing more can be drawn, the draws made so far stand and only they are paid for.
    if (treasure.empty()) break;
    if (++owned[treasure] == 1) newTreasureList.push_back(treasure);
    ++drawn[treasure];
  }
  const std::string eventName = "GachaTreasure" + std::to_string(order);
  // Payment comes before anything is handed out, so a failed one leaves the inventory as it was.
  if (count == 0 ||
      !CurrencyModel::Spend(CurrencyType::TreasureCoin, count * GachaOneCost(), eventName, false))
    return {};

  RequirementItemSO::Get(E_Requirement::GachaCountTreasure)->LogValue(count);
  for (const auto& treasure : newTreasureList) SavedInventory::Instance().AddNew(treasure);
  InventoryModel::AddInventoryItem(drawn, eventName);
  return drawn;
}

// A weighted draw: collects the rows that may still come and walks through them until the random
// number is used up.
std::string TreasureDraws::GetGachaItem(const IndexedMap<int64_t>& treasureCount) {
  std::vector<RowPtr<DB_GachaTreasure>> chances;
  int64_t total = 0;
  for (const auto& row : DB_GachaTreasure::FindEntities()) {
    const int64_t* owned = treasureCount.Find(row->resultKey());
    // Asks about the count after this draw, hence the + 1. A treasure at its highest level drops
    // out, and its weight goes with it.
    if (row->randomGroup() != pool || !CanGachaItem(row->resultKey(), (owned ? *owned : 0) + 1))
      continue;
    chances.push_back(row);
    total += row->weight();
  }
  // With weights 5, 3 and 2, a random 6 becomes 1 after the first row and -2 after the second, so
  // the second is drawn. A row's chance is its weight out of the total.
  int64_t drawn = Random::Int64(0, total);
  for (const auto& row : chances) {
    drawn -= row->weight();
    if (drawn < 0) return row->resultKey();
  }
  Log::Error("no treasure can be drawn: " + std::to_string(chances.size()) + " weigh " +
             std::to_string(total));
  return "";
}

bool TreasureDraws::CanGachaItem(std::string_view identifier, int64_t count) {
  return DB_Treasure::GetEntity(identifier)->levelMax() >= count;
}

void TreasureDraws::PlayGachaOne() { Draw(1); }

// Does nothing, not even a message, when fewer draws are possible than the smallest multiple draw.
void TreasureDraws::PlayGachaMulti() {
  if (const int64_t count = CalcMaxValue(); count >= GachaMultiMin()) Draw(count);
}
