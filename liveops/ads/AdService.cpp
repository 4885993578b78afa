#include "liveops/ads/AdService.h"

#include "game/server/SystemManager.h"
#include "liveops/ads/HouseAds.h"
#include "liveops/ads/OneAdMaxManager.h"

std::unique_ptr<AdService> AdService::ForThisBuild() {
  if (SystemManager::isOneStore()) return std::make_unique<OneAdMaxManager>();
  return std::make_unique<HouseAds>();
}
