#pragma once

#include <string_view>

#include "framework/base/Manager.h"

// The player's town.
class TownModel {
 public:
  static TownModel& Instance() { return Manager<TownModel>::manager(); }

  // 0 for a farm that is not built.
  int GetFarmLevel(std::string_view objectId) const;
  int myWorldTreeLevel() const;
};
