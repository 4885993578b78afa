#pragma once

#include "game/server/ServerResults.h"

// The schedule of events as the server told it last, and when that was.
struct FirebaseEventInfoData {
  std::vector<FResult_EventItem> eventlist;
  Date lastUpdateDate;

  FirebaseEventInfoData() = default;
  // From a start check or an event list; anything else leaves it empty.
  FirebaseEventInfoData(E_Function type, const IFresult& result);

  void Set(std::vector<FResult_EventItem> events);
  // Whether another hour has begun since the client was last told, if ever, so that it is time to
  // ask.
  static bool isRefreshOn();
};
