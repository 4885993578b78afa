#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/IndexedMap.h"
#include "engine/system/BigInteger.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoLong.h"
#include "tables/layer/RowPtr.h"

class DB_InventoryCurrency;
class UserInfoBigInteger;
enum class CurrencyType : int;

// The player's gold, currencies and tickets. Every change names its reason, and is saved soon.
//
//   if (!CurrencyModel::Spend(CurrencyType::Ruby, price, "Gacha", true)) return;
class CurrencyModel {
 public:
  static const IndexedMap<RecordPtr<UserInfoLong>>& CurrencyMap();
  static RowPtr<DB_InventoryCurrency> GetData(std::string_view name);
  static RowPtr<DB_InventoryCurrency> GetData(int index);
  static int dataListCount();
  // NONE for an unknown name.
  static CurrencyType ToCurrencyType(std::string_view name);

  // None before there is a player. Gold is a number of any size and has a record of its own.
  static RecordPtr<UserInfoBigInteger> GetGold();
  static RecordPtr<UserInfoLong> Get(CurrencyType type);
  // Of more gold than fits, the largest 64-bit number.
  static int64_t GetCount(CurrencyType type);
  static int64_t GetCount(std::string_view name);
  static int64_t GetCount(int index);

  // Whether the player has that much. Never for what is no currency.
  static bool IsPurchasable(CurrencyType type, const BigInteger& amount);
  static bool IsPurchasable(std::string_view name, const BigInteger& amount);

  // A negative amount is taken away.
  static void Add(CurrencyType type, const BigInteger& amount, std::string_view eventName);

  // False, and nothing changed, when the player has too little (and is told so if wanted) or when
  // the amount is negative. Prices of several currencies: InventoryModel::PayCosts.
  static bool Spend(CurrencyType type, const BigInteger& amount, std::string_view eventName,
                    bool isShowLack);
  static void ToastForCurrencyLack();

  // Calls the new listener at once. It gets the new count, what was added, and the reason.
  using Listener = Callback<void(int64_t, int64_t, std::string_view)>;
  static void Subscribe(CurrencyType type, const Listener& listener);
  static void UnSubscribe(CurrencyType type, const Listener& listener);
};
