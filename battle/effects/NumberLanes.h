#pragma once

#include <array>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class HpEffect;

// Where numbers find room on the field: one above the other, so that none covers another. A number
// that comes when all is full takes the place of those that would have gone first.
class NumberLanes {
 public:
  // The nearest free place at or above that one, which the number has until it goes.
  Vec3 Place(const Ref<HpEffect>& number, Vec3 wanted, float width);

 private:
  static constexpr int columns = 32;
  static constexpr int rows = 18;
  using Row = std::array<Ref<HpEffect>, columns>;

  std::array<Row, rows> field;
};
