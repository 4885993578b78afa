#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/IndexedMap.h"
#include "engine/core/OrderedMap.h"

struct GachaTreasureConfig;

// The player has drawn treasures, and has them.
struct TreasuresDrawn {
  // Copies by treasure.
  const OrderedMap<int64_t>& copies;
  const std::vector<std::string>& newTreasures;
};

// Treasures are drawn for treasure coins, never one that is at its highest level. See
// TreasureModel.
class TreasureDraws {
 public:
  // Copies by treasure.
  using Copies = OrderedMap<int64_t>;

  struct GachaMaxCount {
    bool canDraw;
    int64_t count;
  };

  static const ::GachaTreasureConfig& GachaTreasureConfig();
  static int64_t GachaOne();
  static int64_t GachaMultiMin();
  static int64_t GachaMultiMax();
  static int64_t GachaOneCost();
  // The levels of all that he has.
  static int64_t GetNowAllTreasureLevel();
  // What all of them can still gain.
  static int64_t GetRemainingLevels();
  static GachaMaxCount GetGachaMaxCount();
  // How many the button for many draws now.
  static int64_t CalcMaxValue();

  // Copies by treasure, with those that are new to him. Nothing, and nothing paid, when he cannot
  // have so many.
  static Copies GachaTreasure(int64_t order, std::vector<std::string>& newTreasureList);
  // One, given how many copies of each there are already; none when all are at their highest.
  static std::string GetGachaItem(const IndexedMap<int64_t>& treasureCount);
  static bool CanGachaItem(std::string_view identifier, int64_t count);
  // Draws and tells of it.
  static void PlayGachaOne();
  static void PlayGachaMulti();
};
