#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/PerRun.h"
#include "framework/saved/RecordPtr.h"
#include "framework/time/Date.h"
#include "tables/layer/RowPtr.h"
#include "tables/store/StoreTypes.h"

class DB_StoreFirstPurchase;
class DB_StoreProduct;
class DB_StoreRuby;
class DB_StoreSurprise;
class DB_StoreView;
class UserInfoValueWithDate;

ENUM(PurchaseStatus, None = -1, Available = 0, NoMorePurchase = 1, LackCurrency = 2,
     NeedPreviousPurchase = 3, NoPurchasableProduct = 4, TimeOut = 5, End = 6)

// Something has been bought, and given to the player. What arrives late, say an order that was left
// open when the game died, comes unasked: then nobody else shows what it brought.
struct GoodsBought {
  std::string product;
  OrderedMap<int64_t> items;
  bool isLate;
};

// What the store sells, how often, and what a purchase gives. A product is named by its row.
class StoreModel {
 public:
  using Items = OrderedMap<int64_t>;

  // --- The shelves: StoreModel.cpp ---

  // None for an unknown product.
  static RowPtr<DB_StoreView> GetView(std::string_view product);
  static RowPtr<DB_StoreProduct> GetProductData(std::string_view product);
  static RowPtr<DB_StoreRuby> GetRubyData(std::string_view product);
  static RowPtr<DB_StoreSurprise> GetSurprise(std::string_view product);
  static RowPtr<DB_StoreFirstPurchase> GetFirstPurchase(std::string_view day);

  // What is on sale there, in its order.
  static std::vector<RowPtr<DB_StoreView>> GetEnableList(CategoryType type);
  // Also what is not on sale, in the order of the tables.
  static std::vector<RowPtr<DB_StoreView>> GetList(CategoryType type);
  static std::vector<RowPtr<DB_StoreProduct>> GetProductDataList(CategoryType type);
  static std::vector<RowPtr<DB_StoreSurprise>> GetSurpriseList();
  static std::vector<RowPtr<DB_StoreFirstPurchase>> GetFirstPurchaseList();

  static std::string GetLocalText(const std::string& product);
  // Nothing for what is free.
  static int GetPrice(const std::string& product);
  // "Free", "$4.99", or an amount of the currency that pays for it.
  static std::string GetPriceText(const std::string& product);
  static int GetValueTag(const std::string& product);
  static bool CheckTag(const std::string& product, std::string_view tag);
  static Items GetItems(const std::string& product);
  // What comes with the first of a pack of rubies.
  static Items GetRubyBonus(const std::string& product);

  // What this build's store calls the product, and back. Empty for what it does not sell.
  static std::string GetPid(const std::string& product);
  static std::string GetIdByPid(std::string_view pid);
  // All that it sells for money, each once, for whoever has to name them to it.
  static std::vector<std::string> GetPidList();

  // --- Buying: Purchases.cpp ---

  static PurchaseStatus CheckPurchase(const std::string& product);
  static bool CanPurchase(const std::string& product) {
    return CheckPurchase(product) == PurchaseStatus::Available;
  }
  // Has him pay, and gives it to him; then calls. A refusal says why, and changes nothing.
  static bool Purchase(const std::string& product, Callback<void()> onComplete);
  // Gives what has been paid for, whatever CheckPurchase would say by now. False for what this
  // version of the game does not know.
  static bool PurchaseSuccess(const std::string& product, Callback<void()> onComplete,
                              const std::string& orderId, bool isLate);
  // After each product given, however late it was paid for. Whoever asked for it hears after that.
  static inline PerRun<Event<const std::string&>> onPurchased;

  static bool IsPurchased(std::string_view product);
  // Whether the player has bought the game free of ads, or of some of them.
  static bool IsAdRemoved();
  // Whether the next ad may be skipped: for good, or a few times a day.
  static bool IsAdRemovedUse();
  // Whether the buffs of ads run for good.
  static bool IsBuffAdRemoved();

  // --- How often: Limits.cpp ---

  static RecordPtr<UserInfoValueWithDate> GetInfo(std::string_view product);
  static int GetPurchaseCount(std::string_view product);
  // 0 is no limit.
  static int GetLimitCount(const std::string& product);
  // When it begins anew.
  static ResetProductType GetResetType(const std::string& product);
  static int CalcRemainCount(const std::string& product);
  // "This week 1/3"; empty for what has no limit.
  static std::string GetRemainCount(const std::string& product);
  static void DailyRefresh();
  static void ResetProducts();
  // What products of thirty days bring today.
  static void PayDays();
  // Weeks begin in the middle of a Korean day.
  static void HourlyRefresh();

  // --- Offers that progress opens for a while: SurpriseOffers.cpp ---

  // Follows the counters that open them.
  static void SubscribeRequirement();
  static void SurpriseAdd(const std::string& product);
  static RecordPtr<UserInfoValueWithDate> GetSurpriseInfo(std::string_view product);
  static Date GetSurpriseEndTime(std::string_view product);
  // Those that run now, in their order.
  static std::vector<std::string> GetRunningSurprises();
  static bool CanSurprise() { return !GetRunningSurprises().empty(); }
  // The first end among those that run; the last date there is without any.
  static Date GetNearestSurpriseTime();
  // The last end among those that have begun and are not bought, over or not; the first date there
  // is without any.
  static Date GetLatestSurpriseTime();
  // Whether it is not over and not bought out. It may not have begun yet.
  static bool CanSurpursePackage(const UserInfoValueWithDate& offer);
  // All of that kind, in their order.
  static RecordList<UserInfoValueWithDate> GetSurpriseInfoList();
  static int GetSurpriseInfoListCount() { return static_cast<int>(GetSurpriseInfoList().size()); }
  static bool CanSurpurse() { return GetSurpriseInfoListCount() > 0; }
  // Begins the next one that has opened, for whoever shows it. Empty when none waits, or when one
  // has begun today: no more than that on a day.
  static std::string BeginNextSurprise();

  // --- What the first purchase brings day by day: FirstPurchase.cpp ---

  static void BeginFirstPurchase();
  static RecordPtr<UserInfoValueWithDate> GetFirstPurchaseInfo(std::string_view day);
  // Whether there is still something to win by it, or to fetch.
  static bool IsOpenFirstPurchase();
  static bool CanFirstPurchaseReward();
  static bool CanFirstPurchaseRewardItem(std::string_view day);
  // Pays every day that is due.
  static Items GetFirstPurchaseReward();
};
