#include <algorithm>

#include "battle/spawners/CharacterSpawner.h"
#include "engine/core/TextValue.h"
#include "engine/system/Numbers.h"
#include "game/items/InventorySystemSO.h"
#include "game/items/ItemGrant.h"
#include "game/items/ItemKind.h"
#include "game/items/ItemPackage.h"
#include "game/items/SlotRule.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/offline/AfkModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/town/DB_FieldWorldTree.h"

namespace {

// --- What the player gets ---

// It raises stats as soon as he owns it. Further copies change none.
void GiveGear(std::string_view identifier, int64_t amount, std::string_view eventName) {
  if (const auto first = ItemGrant::GiveCopies(identifier, amount, eventName))
    EquipmentModel::SetStatus(*first);
}

void GiveTreasure(std::string_view identifier, int64_t amount, std::string_view eventName) {
  ItemGrant::GiveCount(identifier, amount, eventName);
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::treasure);
}

void GiveAlly(std::string_view identifier, int64_t, std::string_view) {
  ColleagueModel::AddNewColleague(identifier);
}

// --- What turns into money on the way ---

std::pair<std::string, BigInteger> OpenGold(const BigInteger& amount) {
  return {"Gold", amount * ItemGrant::WorldTree()->goldPackageMultiplier()};
}

std::pair<std::string, BigInteger> OpenSeeds(const BigInteger& amount) {
  return {"Seed", amount * ToInt64(ItemGrant::WorldTree()->productionValue())};
}

// As many as so many minutes of rest bring: on the first day that is one.
std::pair<std::string, BigInteger> OpenFlasks(const BigInteger& amount) {
  constexpr int64_t minutes = 4;
  const int64_t found = AfkModel::Instance()->GetMinuteItem("Flask", minutes);
  return {"Flask", amount * std::max<int64_t>(found, 1)};
}

// Whose treasures are all at their highest level has no use for coins.
std::pair<std::string, BigInteger> ChangeCoins(const BigInteger& amount) {
  constexpr int coinsPerRuby = 10;
  if (TreasureModel::GetRemainingLevels() > 0) return {"TreasureCoin", amount};
  return {"Ruby", std::max<BigInteger>(amount / coinsPerRuby, 1)};
}

constexpr ItemPackage itemPackages[] = {
    {"CurrencyGoldPackage", &OpenGold},
    {"CurrencySeedPackage", &OpenSeeds},
    {"CurrencyFlaskPackage", &OpenFlasks},
    {"TreasureCoin", &ChangeCoins},
};

constexpr bool isLogged = true;

constexpr ItemKind itemKinds[] = {
    {InventoryType::Currency, &ItemGrant::GiveCurrency},
    {InventoryType::MissionShopCoin, &ItemGrant::GiveCurrency},
    {InventoryType::Weapon, &GiveGear},
    {InventoryType::Armor, &GiveGear},
    {InventoryType::Ring, &GiveGear},
    {InventoryType::Necklace, &GiveGear},
    {InventoryType::CharacterCostume, &GiveGear, isLogged},
    {InventoryType::Skill, &GiveGear},
    {InventoryType::SpiritStone, &GiveGear},
    {InventoryType::Treasure, &GiveTreasure, isLogged},
    {InventoryType::Colleague, &GiveAlly, isLogged},
    {InventoryType::Consumable, &ItemGrant::GiveCount, isLogged},
    {InventoryType::RandomBox, &ItemGrant::GiveCount, isLogged},
    {InventoryType::MinuteItem, &ItemGrant::GiveCount, isLogged},
    {InventoryType::ProfileIcon, &ItemGrant::GiveCount, isLogged},
    {InventoryType::ProfileFrame, &ItemGrant::GiveCount, isLogged},
};

// --- What he wears ---

void ChangeAlly(const std::string&, const std::string& ally, const std::string& before,
                std::string_view) {
  InventorySystemSO::Instance()->ColleagueRefresh();
  if (ally == before) return;
  if (const auto party = Tandrel::GameManager::Instance().CharacterSpawner())
    party->ChangeColleague();
}

void ChangeTreasure(const std::string&, const std::string& treasure, const std::string& before,
                    std::string_view) {
  if (!Trim(treasure).empty() && !before.empty()) TreasureModel::OnUnequip(before);
}

constexpr SlotRule slotRules[] = {
    {EquippedType::Weapon, EquippedType::CharacterCostume, &EquipmentModel::SetRemoveEquipStatus},
    {EquippedType::Treasure1, EquippedType::Treasure6, &ChangeTreasure},
    {EquippedType::Colleague, EquippedType::Colleague, &ChangeAlly},
};

}  // namespace

constinit const std::span<const ItemKind> ItemKind::all = itemKinds;
constinit const std::span<const ItemPackage> ItemPackage::all = itemPackages;
constinit const std::span<const SlotRule> SlotRule::all = slotRules;
