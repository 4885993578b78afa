#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Callback.h"
#include "framework/time/Date.h"
#include "tables/gacha/GachaType.h"

// The player can have a draw for an ad, if he likes.
struct AdGachaOffered {
  GachaType gacha;
  // To run when the ad begins, and when its draw is over.
  Callback<void()> callback;
};

// Draws that a watched ad pays for: a few of each kind a day, with a wait between them. See
// GachaModel.
class GachaAds {
 public:
  static int64_t GetAdCoolTime(GachaType type);
  static int64_t GetAdDailyMaxCount(GachaType type);
  static int64_t GetAdGachaBaseCount(GachaType type);
  static int64_t GetAdGachaIncrease(GachaType type);
  static int64_t GetAdGachaMaxCount(GachaType type);
  // When the wait since the last ad is over.
  static Date GetAdCoolTimeEnd(GachaType type);
  static bool IsAdCoolTime(GachaType type);
  static bool IsAdMaxView(GachaType type);
  static bool CanViewAdGacha(GachaType type);
  // When the next of them that waits can be had.
  static std::optional<Date> GetNextAdTime();
  // How many the next ad draws.
  static int64_t GetAdGachaCount(GachaType type);
  // Offers one.
  static void OpenAdPopup(GachaType type, Callback<void()> callback);
  // False when there is none now.
  static bool GoAdGacha(GachaType type, Callback<void()> onComplete);
};
