#include "services/AdvertisementSystem.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "game/counters/RequirementItemSO.h"

DATA_ASSET(AdvertisementSystem)

void AdvertisementSystem::SetInfo() { NotBuiltYet("AdvertisementSystem::SetInfo"); }

void AdvertisementSystem::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("AdvertisementSystem::SetStatus");
}

bool AdvertisementSystem::IsBuffActiveAny() {
  NotBuiltYet("AdvertisementSystem::IsBuffActiveAny");
  return false;
}

void AdvertisementSystem::AddRequirement() {
  RequirementItemSO::Get(E_Requirement::WatchingADCount)->LogValue(1);
}
