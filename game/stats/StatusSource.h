#pragma once

#include <span>

#include "engine/system/BigInteger.h"
#include "game/stats/StatusOriginType.h"

class StatusConnector;
class UserInfoModel;

// What gives stats to the hero's side.
struct StatusSource {
  StatusOriginType origin;
  void (*push)(UserInfoModel& userInfoModel, StatusConnector& statusConnector);

  // In the order in which they are asked: startup/StatusSources.cpp.
  static const std::span<const StatusSource> all;
};

// A part of the battle power, which is the sum of them all.
struct PowerSource {
  BigInteger (*power)();

  static const std::span<const PowerSource> all;
};
