#pragma once

#include "liveops/ads/HouseAds.h"

// The ads of builds for the alternative store. It keeps one loaded ahead, and tells with one word
// how an ad went: seen to its end, or not.
class OneAdMaxManager : public AdService {
 public:
  OneAdMaxManager() { CreateRewardVideoAd(); }

  void Load(Tell hear) override;
  void Show() override;

 private:
  void CreateRewardVideoAd();
  void Hear(News news);

  HouseAds network;
  Tell tell;
  bool isLoaded = false;
  bool isCompleted = false;
};
