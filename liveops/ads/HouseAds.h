#pragma once

#include "liveops/ads/AdService.h"

// The game's own ads: five seconds of somebody whom the player does not have yet. A screen shows
// them.
class HouseAds : public AdService {
 public:
  void Load(Tell tell) override;
  void Show() override;

 private:
  Tell tell;
};

// Whoever shows the ad tells when it has been seen, and when it is gone.
struct HouseAdShown {
  AdService::Tell tell;
};
