#pragma once

#include <cstdint>

#include "engine/core/Callback.h"
#include "framework/time/Date.h"

// A level of the world tree that takes its time, as saves of older versions hold it. Today's come
// at once.
class SlowTreeUpgrade {
 public:
  static bool IsOn();
  // Nothing when there is none, or when it is due.
  static Duration GetWorldTreeLevelUpRemainTime();
  static int64_t GetWorldTreeLevelUpImmediatelyCompleteCost();
  // Rubies end the wait.
  static bool CompleteWorldTreeImmediately();
  // How many ads may still shorten it today.
  static int GetWorldTreeAdCount();
  static void WorldTreeAdView(const Callback<void()>& onComplete);
  // Gives the level whose time has come.
  static void CheckWorldTree();
};
