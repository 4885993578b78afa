#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoLong.h"

namespace Orvik {

// Bundles of items, costs and stats, in the order in which the tables list them: the first item of
// a reward is its main one.
class SystemUtil {
 public:
  // Copies, for the caller to change.
  static OrderedMap<int64_t> GetRewardHashtable(OrderedMap<int64_t> bundle) { return bundle; }
  static OrderedMap<int64_t> GetRewardLong(OrderedMap<int64_t> bundle) { return bundle; }
  static std::vector<std::pair<std::string, double>> GetStringDoubleArray(
      const OrderedMap<double>& stats) {
    return {stats.begin(), stats.end()};
  }
  static OrderedMap<double> GetStringDoubleDic(OrderedMap<double> stats) { return stats; }

  // Sum up what was won, one entry for each item.
  static void AddItemInResult(OrderedMap<BigInteger>& result, std::string_view itemName,
                              const BigInteger& value) {
    result[itemName] += value;
  }
  static void AddItemInResult(OrderedMap<int64_t>& result, std::string_view itemName,
                              int64_t value);
  // Tells no listener of the entries.
  static void AddItemInResult(RecordList<UserInfoLong>& result, std::string_view itemName,
                              int64_t value);

  // "ko", "ja", or "en" for all others.
  static std::string GetLanagugeCode();
};

}  // namespace Orvik
