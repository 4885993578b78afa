#include "battle/spawners/CharacterSpawner.h"
#include "engine/core/TextValue.h"
#include "game/items/InventorySystemSO.h"
#include "game/items/ItemGrant.h"
#include "game/items/ItemKind.h"
#include "game/items/SlotRule.h"
#include "game/root/GameManager.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/treasures/TreasureModel.h"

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
constinit const std::span<const SlotRule> SlotRule::all = slotRules;
