#pragma once

#include "engine/core/Time.h"
#include "framework/time/Date.h"

// The time by which a service within the game goes.
class ServerDate {
 public:
  static Date OfDevice() { return Date(1970, 1, 1) + Duration(Time::Device()); }
};
