#include "services/ads/AdService.h"

#include "game/server/SystemManager.h"
#include "services/ads/HouseAds.h"
#include "services/ads/OneAdMaxManager.h"

std::unique_ptr<AdService> AdService::ForThisBuild() {
  if (SystemManager::isOneStore()) return std::make_unique<OneAdMaxManager>();
  return std::make_unique<HouseAds>();
}
