#pragma once

#include <cstdint>

#include "engine/core/Callback.h"
#include "services/AdvertisementOriginType.h"

// The door to rewarded ads.
class AdModel {
 public:
  // Starts whoever brings the ads.
  static void Init();
  // Whether there are ads at all. Until then nothing offers one, and no red dot calls for one.
  static bool HasAds();
  // onSuccess runs once the reward is earned: after the ad, or at once where it may be skipped.
  static void Show(AdvertisementOriginType origin, Callback<void()> onSuccess,
                   Callback<void()> onFail = {});
  // How many more ads he may skip today; the greatest number there is for one who skips them all.
  static int64_t GetSpecialAdSkipCount();
  // Uses up that many skips; false, and none used, when the day has fewer left.
  static bool SpendSpecialAdSkip(int64_t count);
};
