#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "framework/time/Date.h"
#include "liveops/ads/AdvertisementOriginType.h"

// The door to rewarded ads.
class AdModel {
 public:
  // Starts the service. Whoever shows an ad before that starts it as well.
  static void Init();
  // One of both runs: onSuccess once the reward is earned, after the ad or at once where it may be
  // skipped. Of two at a time the second fails. The player is told why he gets nothing.
  static void Show(AdvertisementOriginType origin, Callback<void()> onSuccess,
                   Callback<void()> onFail = {});
  // How many more ads he may skip today; the greatest number there is for one who skips them all.
  static int64_t GetSpecialAdSkipCount();
  // Uses up that many skips; false, and none used, when the day has fewer left.
  static bool SpendSpecialAdSkip(int64_t count);

  // --- What an ad brings for a while: "AdBuff1" to "AdBuff3", "AdBuff4" while all three run ---

  static void SetBuff(const std::string& buff, Callback<void()> onSuccess, Callback<void()> onFail);
  static bool IsBuffON(std::string_view buff);
  // The last date there is for one that never ends, the first for one that never ran.
  static Date GetBuffEndTime(std::string_view buff);
  // 0 for one that does not run.
  static int64_t GetBuffEndTick(std::string_view buff);

  // Whether the player may choose what ads know of him. The game's own know nothing.
  static bool HasPrivacyOptions() { return false; }
  static void GDPR() {}
};
