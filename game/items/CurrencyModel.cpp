#include "game/items/CurrencyModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventorySystemSO.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedCurrency.h"
#include "game/server/FirebaseManager.h"
#include "tables/items/CurrencyType.h"
#include "tables/items/DB_InventoryCurrency.h"

const IndexedMap<RecordPtr<UserInfoLong>>& CurrencyModel::CurrencyMap() {
  return InventorySystemSO::Instance()->currencyMap;
}

RowPtr<DB_InventoryCurrency> CurrencyModel::GetData(std::string_view name) {
  return DB_InventoryCurrency::GetEntity(name);
}

RowPtr<DB_InventoryCurrency> CurrencyModel::GetData(int index) {
  return DB_InventoryCurrency::GetEntity(index);
}

int CurrencyModel::dataListCount() { return DB_InventoryCurrency::CountEntities(); }

CurrencyType CurrencyModel::ToCurrencyType(std::string_view name) {
  return EnumParse<CurrencyType>(name).value_or(CurrencyType::NONE);
}

// --- What the player has ---

RecordPtr<UserInfoBigInteger> CurrencyModel::GetGold() {
  return Tandrel::GameManager::Exists() ? SavedCurrency::Instance().gold : nullptr;
}

RecordPtr<UserInfoLong> CurrencyModel::Get(CurrencyType type) {
  if (!Tandrel::GameManager::Exists()) return nullptr;
  if (type == CurrencyType::Gold) Log::Error("gold has a record of its own: GetGold()");
  const std::string name = EnumName(type);
  auto& map = InventorySystemSO::Instance()->currencyMap;
  if (const auto* known = map.Find(name)) return *known;
  return map[name] =
             SavedCurrency::Instance().currencies.emplace_back(MakeRecord<UserInfoLong>(name));
}

int64_t CurrencyModel::GetCount(CurrencyType type) {
  return type == CurrencyType::Gold ? GetGold()->Value() : Get(type)->value;
}

int64_t CurrencyModel::GetCount(std::string_view name) { return GetCount(ToCurrencyType(name)); }
int64_t CurrencyModel::GetCount(int index) { return GetCount(GetData(index)->name()); }

bool CurrencyModel::IsPurchasable(CurrencyType type, const BigInteger& amount) {
  if (type == CurrencyType::Gold) return GetGold()->IsExist(amount);
  return type > CurrencyType::Gold && type < CurrencyType::End && Get(type)->value >= amount;
}

bool CurrencyModel::IsPurchasable(std::string_view name, const BigInteger& amount) {
  return IsPurchasable(ToCurrencyType(name), amount);
}

// --- Adding and spending ---

void CurrencyModel::Add(CurrencyType type, const BigInteger& amount, std::string_view eventName) {
  if (type == CurrencyType::Gold) {
    GetGold()->Add(amount, eventName);
  } else {
    Get(type)->Add(amount.ToInt64(), eventName);
    FirebaseManager::Instance().LogCurrencyData(type, amount.ToInt64(), eventName);
  }
  SavedPart::SaveToServer(SaveType::Currency, SavePriority::Middle);
}

bool CurrencyModel::Spend(CurrencyType type, const BigInteger& amount, std::string_view eventName,
                          bool isShowLack) {
  if (amount < 0) {
    Log::Error("a price below nothing: " + amount.ToString() + " " + EnumName(type));
    return false;
  }
  if (!IsPurchasable(type, amount)) {
    if (isShowLack) ToastForCurrencyLack();
    return false;
  }
  Add(type, -amount, eventName);
  return true;
}

void CurrencyModel::ToastForCurrencyLack() { ToastMessageConnector::Tell("toast_lack_currency"); }

// --- Watching ---

void CurrencyModel::Subscribe(CurrencyType type, const Listener& listener) {
  if (type == CurrencyType::Gold)
    GetGold()->SubscribeChangeActionLong(listener);
  else
    Get(type)->SubscribeChangeAction(listener);
}

void CurrencyModel::UnSubscribe(CurrencyType type, const Listener& listener) {
  if (Scenes::IsQuitting()) return;
  if (type == CurrencyType::Gold)
    GetGold()->UnsubscribeChangeActionLong(listener);
  else
    Get(type)->UnsubscribeChangeAction(listener);
}
