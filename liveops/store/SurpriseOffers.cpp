// Offers that the player's progress opens. Each begins when he comes home, and runs for a while.
#include <algorithm>

#include "framework/saved/UserInfoValueWithDate.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/NavigationConnector.h"
#include "game/save/parts/SavedPurchase.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreSurprise.h"

namespace {

// Of one that has opened and waits for him.
const Date notBegun = DateTimeUtil::ToDateTime(INT64_MAX);

bool IsRunning(const DB_StoreSurprise& offer) {
  const auto record = StoreModel::GetSurpriseInfo(offer.name());
  const Date now = DateTimeUtil::Now();
  return record && record->value < 1 && record->date() != notBegun && now <= record->date() &&
         StoreModel::GetPurchaseCount(offer.name()) < offer.buyLimitCount();
}

// Also one that he has bought since.
bool HasBegunToday(const RowPtr<DB_StoreSurprise>& offer) {
  const auto record = StoreModel::GetSurpriseInfo(offer->name());
  return record && record->date() != notBegun &&
         DateTimeUtil::IsToday(record->date() - Duration::OfSeconds(offer->buyLimitTime()));
}

// Ends with the run: the counters do.
void Follow(const RowPtr<DB_StoreSurprise>& offer, const Ref<RequirementItemSO>& counter) {
  counter->OnValueChange += [offer](RequirementItemSO& changed) {
    if (changed.GetNowValueForGoal() != offer->requirementValue()) return;
    StoreModel::SurpriseAdd(offer->name());
  };
}

}  // namespace

void StoreModel::SubscribeRequirement() {
  for (const auto& offer : GetSurpriseList()) {
    if (!offer->enable() || GetInfo(offer->name()) || GetSurpriseInfo(offer->name())) continue;
    if (const auto counter = RequirementItemSO::Get(offer->requirement())) Follow(offer, counter);
  }
}

void StoreModel::SurpriseAdd(const std::string& product) {
  auto& offers = SavedPurchase::Instance().surpriseInfos;
  if (FindRecord(offers, product)) return;
  offers.push_back(MakeRecord<UserInfoValueWithDate>(product, notBegun));
  SavedPart::SaveToServer(SaveType::Purchase, SavePriority::High);
}

RecordPtr<UserInfoValueWithDate> StoreModel::GetSurpriseInfo(std::string_view product) {
  return FindRecord(SavedPurchase::Instance().surpriseInfos, product);
}

Date StoreModel::GetSurpriseEndTime(std::string_view product) {
  const auto offer = GetSurpriseInfo(product);
  return offer ? offer->date() : Date();
}

std::vector<std::string> StoreModel::GetRunningSurprises() {
  std::vector<std::string> running;
  for (const auto& offer : GetSurpriseList())
    if (IsRunning(*offer)) running.push_back(offer->name());
  return running;
}

Date StoreModel::GetNearestSurpriseTime() {
  Date nearest = notBegun;
  for (const std::string& offer : GetRunningSurprises())
    nearest = std::min(nearest, GetSurpriseEndTime(offer));
  return nearest;
}

Date StoreModel::GetLatestSurpriseTime() {
  Date latest;
  for (const auto& offer : GetSurpriseList()) {
    const auto record = GetSurpriseInfo(offer->name());
    if (record && record->value < 1 && record->date() != notBegun)
      latest = std::max(latest, record->date());
  }
  return latest;
}

bool StoreModel::CanSurpursePackage(const UserInfoValueWithDate& offer) {
  const auto row = GetSurprise(offer.identifier);
  return row && DateTimeUtil::Now() <= offer.date() &&
         GetPurchaseCount(offer.identifier) < row->buyLimitCount();
}

RecordList<UserInfoValueWithDate> StoreModel::GetSurpriseInfoList() {
  RecordList<UserInfoValueWithDate> open;
  for (const auto& offer : GetSurpriseList())
    if (const auto record = GetSurpriseInfo(offer->name()); record && CanSurpursePackage(*record))
      open.push_back(record);
  return open;
}

std::string StoreModel::BeginNextSurprise() {
  const auto offers = GetSurpriseList();
  if (std::ranges::any_of(offers, HasBegunToday)) return {};
  for (const auto& offer : offers) {
    const auto record = GetSurpriseInfo(offer->name());
    if (!record || record->value > 0 || record->date() != notBegun) continue;
    record->Set(DateTimeUtil::Now() + Duration::OfSeconds(offer->buyLimitTime()), 0, "Open_Popup");
    SavedPart::SaveToServer(SaveType::Purchase, SavePriority::High);
    NavigationConnector::Refresh(NavigationPanel::SurprisePackage);
    return offer->name();
  }
  return {};
}
