#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class HpEffect;

// Where numbers find room on the field: whole within the view and below the boards, one above the
// other, so that none covers another. A number that comes when all is full takes the place of one
// that would have gone first.
class NumberLanes {
 public:
  // Puts it above that point, where it has its place until it goes. Near the boards it may begin
  // lower, so that several find room; over a health bar only as far as it takes to be seen.
  void Place(const Ref<HpEffect>& number, Vec3 wanted, bool isOverBar = false);
  // While the view moves on. Where that pushes two together, only the one that lasts longer stays.
  void KeepInView();
  // All of them go.
  void Clear();

 private:
  std::vector<Ref<HpEffect>> numbers;
};
