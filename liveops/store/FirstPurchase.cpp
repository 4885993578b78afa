// The first purchase brings something on each day of a week.
#include <algorithm>

#include "framework/saved/UserInfoValueWithDate.h"
#include "game/fronts/NavigationConnector.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPurchase.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreFirstPurchase.h"

namespace {

// The Korean day on which it is due, as a number; none before the first purchase, or once it is
// paid.
std::optional<int64_t> DueDay(const DB_StoreFirstPurchase& day) {
  const auto record = FindRecord(SavedPurchase::Instance().firstPurchaseInfos, day.name());
  if (!record || record->value > 0) return std::nullopt;
  return DateTimeUtil::ToKST(record->date()).DayNumber() + day.day() - 1;
}

int64_t Today() { return DateTimeUtil::ktcNow().DayNumber(); }

}  // namespace

void StoreModel::BeginFirstPurchase() {
  auto& days = SavedPurchase::Instance().firstPurchaseInfos;
  const Date now = DateTimeUtil::Now();
  for (const auto& day : GetFirstPurchaseList()) {
    const auto record = FindRecord(days, day->name());
    if (!record)
      days.push_back(MakeRecord<UserInfoValueWithDate>(day->name(), now));
    else if (record->value == 0 && record->date() > now)  // By a clock that was once ahead.
      record->Set(now, 0, "init");
  }
}

RecordPtr<UserInfoValueWithDate> StoreModel::GetFirstPurchaseInfo(std::string_view day) {
  return FindRecord(SavedPurchase::Instance().firstPurchaseInfos, day);
}

bool StoreModel::IsOpenFirstPurchase() {
  if (SavedPurchase::Instance().firstPurchaseInfos.empty()) return true;
  return std::ranges::any_of(GetFirstPurchaseList(),
                             [](const auto& day) { return DueDay(*day).has_value(); });
}

bool StoreModel::CanFirstPurchaseReward() {
  return std::ranges::any_of(GetFirstPurchaseList(), [](const auto& day) {
    return CanFirstPurchaseRewardItem(day->name());
  });
}

bool StoreModel::CanFirstPurchaseRewardItem(std::string_view day) {
  const auto row = GetFirstPurchase(day);
  const auto due = row ? DueDay(*row) : std::nullopt;
  return due && *due <= Today();
}

StoreModel::Items StoreModel::GetFirstPurchaseReward() {
  Items result;
  for (const auto& day : GetFirstPurchaseList()) {
    if (!CanFirstPurchaseRewardItem(day->name())) continue;
    GetFirstPurchaseInfo(day->name())->Set(DateTimeUtil::Now(), 1, "First_Purchase");
    for (const auto& [item, amount] : day->reward())
      InventoryModel::AddItemInResult(result, item, amount);
  }
  InventoryModel::AddInventoryItem(result, "First_Purchase");
  SavedPart::SaveToServer(SaveType::Purchase, SavePriority::Middle);
  NavigationConnector::Refresh(NavigationPanel::FirstPurchase);
  return result;
}
