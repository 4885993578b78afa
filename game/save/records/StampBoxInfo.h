#pragma once

#include <string>

#include "engine/system/OpenRecord.h"
#include "framework/saved/Saved.h"

// What was rolled for one option slot of an item.
struct StampBoxInfo : OpenRecord {
  int grade = 0;
  int order = 0;  // which slot
  std::string status;
  bool isLocked = false;
  SAVED(grade, order, status, isLocked)

  StampBoxInfo() = default;
  explicit StampBoxInfo(int order) : order(order) {}

  bool IsEmpty() const { return isLocked && grade > 0; }
};
