#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/LastingPtr.h"
#include "engine/system/Random.h"

class DB_RandomView;
class Table;

namespace Tandrel {

// Draws rows of weighted tables, each as often as its share of the group's weights.
class RandomUtil {
 public:
  // The rows that can be drawn, in the table's order, and the sum of their weights.
  using WeightedList = std::pair<std::vector<LastingPtr<DB_RandomView>>, int64_t>;

  // One result of a group: GetRandomResult<DB_Option>(group). Empty, with an error in the log, when
  // nothing can be drawn.
  template <class T>
  static std::string GetRandomResult(std::string_view randomGroup) {
    return Draw(ChancesOf<T>(randomGroup));
  }
  template <class T>
  static int64_t GetTotalWeight(std::string_view randomGroup) {
    return TotalOf(ChancesOf<T>(randomGroup));
  }

  // For pools that are chosen while the game runs, such as DB_GachaSkill::Meta(): a group's rows,
  // without items that the player cannot have yet. With a filter, only results whose key has it in
  // it.
  static WeightedList GetRandomViewList(const Table& pool, std::string_view randomGroup,
                                        std::string_view filter = {});
  // So many results, each drawn from all. None when nothing can be drawn.
  static std::vector<std::string> GetRandomList(const Table& pool, std::string_view randomGroup,
                                                int count, std::string_view filter = {});
  static std::string GetRandomResult(const std::vector<LastingPtr<DB_RandomView>>& rows,
                                     int64_t totalWeight, std::string_view randomGroup);

  static float GetRandom01() { return Random::Fraction(); }
  static int GetRandomInt(int max) { return Random::Int(0, max); }
  static int GetRandomInt(int min, int max) { return Random::Int(min, max); }
  static float GetRandomFloat(float min, float max) { return Random::Float(min, max); }
  static bool GetRandomBool() { return GetRandomInt(2) == 0; }
  template <class List>
  static const auto& GetRandomElement(const List& list) {
    if (std::size(list) == 0) throw std::out_of_range("nothing to pick from");
    return list[GetRandomInt(static_cast<int>(std::size(list)))];
  }

 private:
  struct Chance {
    std::string_view result;
    int64_t weight;
  };

  template <class T>
  static std::vector<Chance> ChancesOf(std::string_view randomGroup) {
    std::vector<Chance> chances;
    for (const LastingPtr<T>& row : T::FindEntities()) {
      // What boxes hold are rows themselves.
      if constexpr (requires { row->itemGroup(); }) {
        if (row->itemGroup() == randomGroup) chances.push_back({row->name(), row->rewardWeight()});
      } else if (row->randomGroup() == randomGroup) {
        chances.push_back({row->resultKey(), row->weight()});
      }
    }
    return chances;
  }
  static int64_t TotalOf(const std::vector<Chance>& chances);
  static std::string Draw(const std::vector<Chance>& chances);
};

}  // namespace Tandrel
