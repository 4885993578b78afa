#include "game/items/InventoryModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/util/SystemUtil.h"
#include "game/counters/RequirementItemSO.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventorySystemSO.h"
#include "game/items/ItemGrant.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/text/StringUtil.h"
#include "tables/equipment/DB_EquipmentArmor.h"
#include "tables/equipment/DB_EquipmentNecklace.h"
#include "tables/equipment/DB_EquipmentRing.h"
#include "tables/equipment/DB_EquipmentWeapon.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/items/CurrencyType.h"
#include "tables/items/DB_InventoryConsumable.h"
#include "tables/items/DB_InventoryCurrency.h"

namespace {

// Costumes of an order above this belong to events and are not released one after the other.
constexpr int64_t lastCostumeInOrder = 1000;

bool IsBetween(InventoryType type, InventoryType first, InventoryType last) {
  return type >= first && type <= last;
}

// Items with levels.
bool HasLevels(InventoryType type) {
  return type == InventoryType::SpiritStone || type == InventoryType::Skill ||
         IsBetween(type, InventoryType::Weapon, InventoryType::CharacterCostume);
}

// Plain counts.
bool IsEtc(InventoryType type) {
  return IsBetween(type, InventoryType::Treasure, InventoryType::ProfileFrame);
}

RecordPtr<UserInfoLong> FindEtc(std::string_view identifier) {
  auto& map = InventorySystemSO::Instance()->inventoryEtcMap;
  if (const auto* known = map.Find(identifier)) return *known;
  const auto record = FindRecord(SavedInventory::Instance().inventoryEtc, identifier);
  if (record) map[identifier] = record;
  return record;
}

RecordPtr<UserInfoLong> AddEtc(std::string_view identifier) {
  const auto record = MakeRecord<UserInfoLong>(std::string(identifier));
  SavedInventory::Instance().inventoryEtc.push_back(record);
  return InventorySystemSO::Instance()->inventoryEtcMap[identifier] = record;
}

void Count(E_Requirement requirement) { RequirementItemSO::Get(requirement)->LogValue(1); }

bool IsBetween(EquippedType slot, EquippedType first, EquippedType last) {
  return slot >= first && slot <= last;
}

}  // namespace

InventorySystemSO& InventoryModel::InventorySystem() { return *InventorySystemSO::Instance(); }

const IndexedMap<RecordPtr<UserInfoInventoryItem>>& InventoryModel::InventoryMap() {
  return InventorySystem().inventoryMap;
}

const IndexedMap<RecordPtr<UserEquipItem>>& InventoryModel::equippedMap() {
  return InventorySystem().equippedMap;
}

// --- What an item is ---

const std::vector<RowPtr<DB_InventoryView>>& InventoryModel::DataMap() {
  return View<DB_InventoryView>::Rows();
}

RowPtr<DB_InventoryView> InventoryModel::GetInventoryView(std::string_view identifier) {
  return View<DB_InventoryView>::Find(identifier);
}

RowPtr<DB_InventoryView> InventoryModel::Get(std::string_view identifier) {
  return GetInventoryView(identifier);
}

RowPtr<DB_InventoryView> InventoryModel::Get(CurrencyType type) {
  return GetInventoryView(EnumName(type));
}

std::vector<RowPtr<DB_InventoryView>> InventoryModel::GetDataList(InventoryType type) {
  std::vector<RowPtr<DB_InventoryView>> list;
  for (const auto& row : DataMap())
    if (row->inventoryType() == type) list.push_back(row);
  return list;
}

std::string InventoryModel::GetIcon(std::string_view identifier) {
  const auto row = Get(identifier);
  return row ? row->spriteIcon() : "";
}

std::string InventoryModel::GetLocalText(std::string_view identifier) {
  const auto row = Get(identifier);
  return row ? Tandrel::StringUtil::GetString(row->titleLocalizationKey()) : "";
}

int InventoryModel::GetGrade(std::string_view identifier) {
  const auto row = Get(identifier);
  return row ? row->grade() : 0;
}

InventoryType InventoryModel::GetInventoryItemType(std::string_view identifier) {
  const auto row = Get(identifier);
  return row ? row->inventoryType() : InventoryType::NONE;
}

RowPtr<DB_EquipmentWeapon> InventoryModel::GetWeapon(std::string_view identifier) {
  return DB_EquipmentWeapon::GetEntity(identifier);
}

RowPtr<DB_EquipmentArmor> InventoryModel::GetArmor(std::string_view identifier) {
  return DB_EquipmentArmor::GetEntity(identifier);
}

RowPtr<DB_EquipmentRing> InventoryModel::GetRing(std::string_view identifier) {
  return DB_EquipmentRing::GetEntity(identifier);
}

RowPtr<DB_EquipmentNecklace> InventoryModel::GetNacklace(std::string_view identifier) {
  return DB_EquipmentNecklace::GetEntity(identifier);
}

RowPtr<DB_InventoryCurrency> InventoryModel::GetCurrency(std::string_view identifier) {
  return DB_InventoryCurrency::GetEntity(identifier);
}

std::string InventoryModel::GetCurrencyInfo(std::string_view identifier) {
  return GetCurrency(identifier)->explainLocalizationKey();
}

int InventoryModel::GetCurrencyShortcutCount(std::string_view identifier) {
  const auto row = GetCurrency(identifier);
  const auto places = {row->shotcutUI1(), row->shotcutUI2(), row->shotcutUI3(), row->shotcutUI4()};
  return static_cast<int>(std::count_if(places.begin(), places.end(), [](auto place) {
    return place > InventoryShortcutType::None && place < InventoryShortcutType::End;
  }));
}

int InventoryModel::GetConsumablesCount() { return DB_InventoryConsumable::CountEntities(); }

RowPtr<DB_InventoryConsumable> InventoryModel::GetConsumablesData(int index) {
  return DB_InventoryConsumable::GetEntity(index);
}

std::string InventoryModel::GetConsumablesIdentifier(int index) {
  return GetConsumablesData(index)->name();
}

std::string InventoryModel::GetConsumablesInfo(std::string_view identifier) {
  return DB_InventoryConsumable::GetEntity(identifier)->explainLocalizationKey();
}

bool InventoryModel::IsValidItem(std::string_view identifier) {
  const auto row = GetInventoryView(identifier);
  if (!row) {
    Log::Error("there is no item \"" + std::string(identifier) + "\"");
    return false;
  }
  const InventoryType type = row->inventoryType();
  const auto isReleased = [&](int64_t place) {
    return place <= RequirementSystemSO::Instance()->levelMaxMap[type];
  };
  if (type == InventoryType::CharacterCostume) {
    const int64_t order = DB_UserCostume::GetEntity(identifier)->order();
    return order > lastCostumeInOrder || isReleased(order);
  }
  return !HasLevels(type) || isReleased(View<DB_EquipmentView>::Find(identifier)->rank());
}

// --- What the player has ---

bool InventoryModel::isOwn(std::string_view identifier) {
  const InventoryType type = GetInventoryItemType(identifier);
  if (IsEtc(type)) return GetMyEtcItem(identifier).first;
  return HasLevels(type) && GetMyItem(identifier).first;
}

std::pair<bool, RecordPtr<UserInfoInventoryItem>> InventoryModel::GetMyItem(
    std::string_view identifier) {
  const auto record = InventoryMap().Get(identifier);
  return {record && record->level >= 1, record};
}

std::pair<bool, RecordPtr<UserInfoLong>> InventoryModel::GetMyEtcItem(std::string_view identifier) {
  const auto known = FindEtc(identifier);
  const auto record = known ? known : AddEtc(identifier);
  return {record->value > 0, record};
}

int64_t InventoryModel::GetMyItemLevel(std::string_view identifier) {
  if (const auto* item = InventoryMap().Find(identifier)) return (*item)->level;
  const auto etc = FindEtc(identifier);
  return etc ? etc->value : 0;
}

RecordPtr<UserInfoWithLongValue> InventoryModel::GetAnyItem(std::string_view identifier) {
  const InventoryType type = GetInventoryItemType(identifier);
  if (IsEtc(type)) return GetMyEtcItem(identifier).second;
  if (HasLevels(type)) return InventoryMap().Get(identifier);
  if (type != InventoryType::Currency) return nullptr;
  if (identifier == "Gold") return CurrencyModel::GetGold();
  return CurrencyModel::CurrencyMap().Get(identifier);
}

int64_t InventoryModel::GetMyItemCount(std::string_view identifier) {
  const auto record = GetAnyItem(identifier);
  return record ? record->Value() : 0;
}

RecordList<UserInfoInventoryItem> InventoryModel::GetInventoryItems(InventoryType type) {
  if (!HasLevels(type) && type != InventoryType::Treasure) {
    Log::Error("items of kind " + EnumName(type) + " have no levels");
    return {};
  }
  RecordList<UserInfoInventoryItem> list;
  for (const auto& record : SavedInventory::Instance().inventoryItems)
    if (GetInventoryItemType(record->identifier) == type) list.push_back(record);
  return list;
}

RecordPtr<UserInfoInventoryItem> InventoryModel::GetMyItemInfo(std::string_view identifier) {
  return HasLevels(GetInventoryItemType(identifier)) ? InventoryMap().Get(identifier) : nullptr;
}

RecordPtr<UserInfoLong> InventoryModel::GetMyEtcItemInfo(std::string_view identifier) {
  return IsEtc(GetInventoryItemType(identifier)) ? GetMyEtcItem(identifier).second : nullptr;
}

RecordPtr<UserInfoInventoryItem> InventoryModel::GetUserInfoInventoryItemToAdd(
    std::string_view identifier) {
  auto& map = InventorySystem().inventoryMap;
  if (const auto* known = map.Find(identifier)) return *known;
  const auto record = MakeRecord<UserInfoInventoryItem>(std::string(identifier));
  SavedInventory::Instance().inventoryItems.push_back(record);
  return map[identifier] = record;
}

RecordPtr<UserInfoLong> InventoryModel::GetUserInfoEtcToAdd(std::string_view identifier) {
  if (const auto known = FindEtc(identifier)) return known;
  const auto record = AddEtc(identifier);
  record->SetNew();
  SavedInventory::Instance().AddNew(identifier);
  return record;
}

// --- Giving and taking ---

void InventoryModel::AddInventoryItem(std::string_view identifier, int64_t amount,
                                      std::string_view eventName) {
  ItemGrant::Give(identifier, amount, eventName);
}

void InventoryModel::AddInventoryItem(std::string_view identifier, const BigInteger& amount,
                                      std::string_view eventName) {
  if (identifier == "Gold")
    CurrencyModel::Add(CurrencyType::Gold, amount, eventName);
  else
    AddInventoryItem(identifier, amount.ToInt64(), eventName);
}

void InventoryModel::AddInventoryItem(const OrderedMap<int64_t>& items,
                                      std::string_view eventName) {
  for (const auto& [identifier, amount] : items) AddInventoryItem(identifier, amount, eventName);
}

bool InventoryModel::CanPay(const Price& price) {
  return std::ranges::all_of(price, [](const auto& part) {
    const auto& [item, amount] = part;
    if (amount < 0) {
      Log::Error("a price below nothing: " + amount.ToString() + " " + item);
      return false;
    }
    if (CurrencyModel::ToCurrencyType(item) != CurrencyType::NONE)
      return CurrencyModel::IsPurchasable(item, amount);
    return GetInventoryView(item) && GetMyItemCount(item) >= amount;
  });
}

bool InventoryModel::PayCosts(const Price& price, std::string_view eventName, bool isShowLack) {
  if (!CanPay(price)) {
    if (isShowLack) CurrencyModel::ToastForCurrencyLack();
    return false;
  }
  for (const auto& [item, amount] : price) AddInventoryItem(item, -amount, eventName);
  return true;
}

void InventoryModel::AddItemInResult(OrderedMap<int64_t>& result, std::string_view identifier,
                                     int64_t amount) {
  const auto [item, count] = ItemGrant::Unpack(identifier, amount);
  Orvik::SystemUtil::AddItemInResult(result, item, count.ToInt64());
}

void InventoryModel::AddItemInResult(OrderedMap<BigInteger>& result, std::string_view identifier,
                                     const BigInteger& amount) {
  const auto [item, count] = ItemGrant::Unpack(identifier, amount);
  Orvik::SystemUtil::AddItemInResult(result, item, count);
}

void InventoryModel::AddItemInResult(RecordList<UserInfoLong>& result, std::string_view identifier,
                                     int64_t amount) {
  const auto [item, count] = ItemGrant::Unpack(identifier, amount);
  Orvik::SystemUtil::AddItemInResult(result, item, count.ToInt64());
}

// --- Slots ---

RecordPtr<UserEquipItem> InventoryModel::GetEquipItem(EquippedType slot) {
  const std::string type = EnumName(slot);
  auto& map = InventorySystem().equippedMap;
  if (const auto* known = map.Find(type)) return *known;
  const auto record = MakeRecord<UserEquipItem>(type, "");
  InventorySystemSO::SetRules(*record);
  SavedInventory::Instance().equippedItems.push_back(record);
  return map[type] = record;
}

bool InventoryModel::SetEquipItem(std::string_view identifier, EquippedType slot) {
  Tandrel::GameManager::Instance().ReadyBattlePower();
  const auto record = GetEquipItem(slot);
  const std::string item(identifier);
  record->Change(item);
  if (const auto view = Get(item))
    RequirementSystemSO::Instance()->ForgetNotice(GateName(EnumName(view->inventoryType())));

  if (IsBetween(slot, EquippedType::SpiritStone1, EquippedType::SpiritStone6))
    Count(E_Requirement::SpiritStoneEquipAnyone);
  if (IsBetween(slot, EquippedType::Skill1, EquippedType::Skill6))
    Count(E_Requirement::SkillEquipAnyone);
  if (slot == EquippedType::Weapon) Count(E_Requirement::EquipmentEquipWeapon1);

  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Middle);
  return true;
}

RecordPtr<UserEquipItem> InventoryModel::GetUserInfoEquipment(std::string_view identifier) {
  if (identifier.empty()) return nullptr;
  for (const auto& [type, record] : equippedMap())
    if (record->identifier == identifier) return record;
  return nullptr;
}

bool InventoryModel::UnequipItem(std::string_view identifier) {
  Tandrel::GameManager::Instance().ReadyBattlePower();
  const auto record = GetUserInfoEquipment(identifier);
  if (!record) return false;
  record->Remove();
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Middle);
  return true;
}
