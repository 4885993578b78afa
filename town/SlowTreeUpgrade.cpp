#include "town/SlowTreeUpgrade.h"

#include "framework/time/DateTimeUtil.h"
#include "framework/time/Renewal.h"
#include "game/items/CurrencyModel.h"
#include "game/save/parts/SavedBuilding.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/server/FirebaseManager.h"
#include "game/server/RubyLogType.h"
#include "liveops/ads/AdModel.h"
#include "liveops/ads/AdvertisementSystem.h"
#include "tables/items/CurrencyType.h"
#include "town/TownModel.h"

bool SlowTreeUpgrade::IsOn() {
  const auto& tree = *SavedBuilding::Instance().worldTree;
  return tree.targetLevel > tree.value;
}

Duration SlowTreeUpgrade::GetWorldTreeLevelUpRemainTime() {
  if (!IsOn()) return {};
  const Duration left = DateTimeUtil::GetRemainingDate(
      DateTimeUtil::ToDateTime(SavedBuilding::Instance().worldTree->updateDate));
  return left.Ticks() > 0 ? left : Duration();
}

int64_t SlowTreeUpgrade::GetWorldTreeLevelUpImmediatelyCompleteCost() {
  const auto seconds = static_cast<int64_t>(GetWorldTreeLevelUpRemainTime().TotalSeconds()) + 1;
  return seconds *
         static_cast<int64_t>(TownModel::GetCommon("WorldTreeLevelupFastCompleteCostPerSecond"));
}

bool SlowTreeUpgrade::CompleteWorldTreeImmediately() {
  if (TownModel::GetBuildingState("WorldTree") != TownBuildingState::LevelUpPlaying) return false;
  const int64_t rubies = GetWorldTreeLevelUpImmediatelyCompleteCost();
  if (!CurrencyModel::Spend(CurrencyType::Ruby, rubies, "Field_WorldTree_LevelUp_Immediately",
                            true))
    return false;
  FirebaseManager::Instance().LogRubyData(rubies, RubyLogType::WorldTree);
  TownModel::Raise("WorldTree");
  return true;
}

int SlowTreeUpgrade::GetWorldTreeAdCount() {
  const auto& tree = *SavedBuilding::Instance().worldTree;
  const bool isToday = !Renewal::IsDue(Period::Day, DateTimeUtil::ToDateTime(tree.lastAdDate));
  return static_cast<int>(TownModel::GetCommon("WorldTreeLevelupADMaxCount")) -
         (isToday ? tree.adCount : 0);
}

void SlowTreeUpgrade::WorldTreeAdView(const Callback<void()>& onComplete) {
  if (GetWorldTreeAdCount() < 1 || GetWorldTreeLevelUpRemainTime().Ticks() <= 0) return;
  AdModel::Show(AdvertisementOriginType::WorldTree, [onComplete] {
    AdvertisementSystem::Instance()->AddRequirement();
    auto& tree = *SavedBuilding::Instance().worldTree;
    const int left = GetWorldTreeAdCount();
    const auto most = static_cast<int>(TownModel::GetCommon("WorldTreeLevelupADMaxCount"));
    tree.SetAd(most - left + 1, Renewal::Stamp(DateTimeUtil::ToDateTime(tree.lastAdDate)),
               "Field_WorldTree_LevelUp");
    tree.updateDate -=
        static_cast<int64_t>(TownModel::GetCommon("WorldTreeLevelupADDecreaseTimePerSecond")) *
        Duration::perSecond;
    SavedPart::SaveToServer(SaveType::Building, SavePriority::High);
    CheckWorldTree();
    onComplete();
  });
}

void SlowTreeUpgrade::CheckWorldTree() {
  if (TownModel::GetBuildingState("WorldTree") == TownBuildingState::LeveUpComplete)
    TownModel::Raise("WorldTree");
}
