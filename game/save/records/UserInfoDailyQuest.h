#pragma once

#include "framework/saved/UserInfoLong.h"

// The progress of a daily quest or of a mission of an event.
class UserInfoDailyQuest : public UserInfoLong {
 public:
  using UserInfoLong::UserInfoLong;

  int state = 0;
  bool isViewAd = false;
  SAVED(value, state, isViewAd, identifier)
};
