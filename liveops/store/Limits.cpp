// How often something can be bought, and when it begins anew.
#include <algorithm>

#include "framework/saved/UserInfoDateTimeOffset.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "framework/time/Renewal.h"
#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPurchase.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreProduct.h"
#include "tables/store/DB_StoreSurprise.h"

namespace {

// Also of what never begins anew: events look at the date when it was bought.
Period PeriodOf(ResetProductType reset) {
  if (reset == ResetProductType::Day) return Period::Day;
  return reset == ResetProductType::Week ? Period::Week : Period::Month;
}

// Whether what was bought then counts no longer.
bool IsOver(ResetProductType reset, Date bought) {
  switch (reset) {
    case ResetProductType::Month:
    case ResetProductType::Week:
    case ResetProductType::Day:
      return Renewal::IsDue(PeriodOf(reset), bought);
    case ResetProductType::Day30:
      return !DateTimeUtil::IsIn30Days(bought);
    default:
      return false;
  }
}

// By a clock that was ahead. Thirty days then run from now on, for they pay while they last.
Date BringBack(ResetProductType reset, Date bought) {
  return reset == ResetProductType::Day30 ? std::min(bought, DateTimeUtil::Now())
                                          : Renewal::Nearest(PeriodOf(reset), bought);
}

const char* LabelOf(ResetProductType reset) {
  switch (reset) {
    case ResetProductType::Month:
      return "product_buy_limited_monthly";
    case ResetProductType::Week:
      return "product_buy_limited_weekly";
    case ResetProductType::Day:
      return "product_buy_limited_daily";
    case ResetProductType::Limited:
      return "product_buy_limited_account";
    default:
      return "";
  }
}

// Once for each day of the thirty; a day without the game is not paid later.
void PayDay(const DB_StoreProduct& product) {
  auto& paid = SavedPurchase::Instance().subscriptionInfos;
  const auto record = FindOrAddRecord(paid, product.name());
  if (!Renewal::IsDue(Period::Day, record->Value())) return;
  InventoryModel::AddInventoryItem(product.production30Day(), "Store_" + product.name());
  record->SetValue(DateTimeUtil::Now());
}

}  // namespace

RecordPtr<UserInfoValueWithDate> StoreModel::GetInfo(std::string_view product) {
  return FindRecord(SavedPurchase::Instance().purchaseInfos, product);
}

int StoreModel::GetPurchaseCount(std::string_view product) {
  const auto info = GetInfo(product);
  return info ? info->value : 0;
}

int StoreModel::GetLimitCount(const std::string& product) {
  if (const auto offer = GetSurprise(product)) return offer->buyLimitCount();
  const auto row = GetProductData(product);
  return row ? row->buyLimitCount() : 0;
}

ResetProductType StoreModel::GetResetType(const std::string& product) {
  if (GetSurprise(product)) return ResetProductType::Limited;
  const auto row = GetProductData(product);
  const bool isOnAShelf = row && row->categoryType() > CategoryType::None;
  return isOnAShelf ? row->resetProduct() : ResetProductType::None;
}

int StoreModel::CalcRemainCount(const std::string& product) {
  return GetLimitCount(product) - GetPurchaseCount(product);
}

std::string StoreModel::GetRemainCount(const std::string& product) {
  const auto row = GetProductData(product);
  const std::string label = row ? LabelOf(row->resetProduct()) : "product_buy_limited";
  const int limit = GetLimitCount(product);
  if (label.empty() || limit == 0) return {};
  return Tandrel::StringUtil::GetString(label) + " " + std::to_string(GetPurchaseCount(product)) +
         "/" + std::to_string(limit);
}

void StoreModel::ResetProducts() {
  for (const auto& record : SavedPurchase::Instance().purchaseInfos) {
    const auto row = GetProductData(record->identifier);
    if (!row) continue;
    record->SetDate(BringBack(row->resetProduct(), record->date()));
    if (record->value == 0 || !IsOver(row->resetProduct(), record->date())) continue;
    record->value = 0;
    record->SetDate(DateTimeUtil::Now());
  }
  SavedPart::SaveToServer(SaveType::Purchase, SavePriority::Middle);
}

void StoreModel::PayDays() {
  for (const auto& record : SavedPurchase::Instance().purchaseInfos) {
    const auto row = GetProductData(record->identifier);
    // On its first day, buying it has paid.
    if (row && record->value > 0 && row->productType() == ProductType::Day30 &&
        Renewal::IsDue(Period::Day, record->date()))
      PayDay(*row);
  }
}

void StoreModel::HourlyRefresh() { ResetProducts(); }
