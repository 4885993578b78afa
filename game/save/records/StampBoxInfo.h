#pragma once

#include <string>

#include "engine/core/Fields.h"
#include "engine/system/OpenRecord.h"

// What was rolled for one option slot of an item.
struct StampBoxInfo : OpenRecord {
  int grade = 0;
  int order = 0;  // which slot
  std::string status;
  bool isLocked = false;
  FIELDS(grade, order, status, isLocked)

  StampBoxInfo() = default;
  explicit StampBoxInfo(int order) : order(order) {}

  bool IsEmpty() const { return isLocked && grade > 0; }
};

// It is saved as it is.
using SerializedStampBoxInfo = StampBoxInfo;
