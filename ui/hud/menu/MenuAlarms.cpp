#include "ui/hud/menu/MenuAlarms.h"

#include <algorithm>

#include "battle/stages/DungeonModel.h"
#include "game/items/InventorySystemSO.h"
#include "game/root/GameManager.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/hero/CostumeModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "services/AdModel.h"
#include "services/StoreModel.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"
#include "ui/kit/buttons/ContentGate.h"

namespace {

// What can be levelled or is new, among skills or stones.
template <class Rows>
bool HasNews(const Rows& rows) {
  return std::any_of(rows.begin(), rows.end(), [](const auto& row) {
    return EquipmentModel::GetNew(row->name()) || EquipmentModel::CanLevelUp(row->name());
  });
}

}  // namespace

bool MenuAlarms::IsCalling(int page) {
  constexpr bool (*rules[])() = {Veldan, Inventory, Colleague, Adventure, Store};
  return rules[page]();
}

bool MenuAlarms::Veldan() {
  return EquipmentModel::CanListLevelUpAlarmEquipAllList({}) ||
         EquipmentModel::CheckStrongEquipmentEquip() || GrowthModel::CheckLevelUp() ||
         CostumeModel::CheckNew() || ConsumableModel::CheckNew();
}

bool MenuAlarms::Inventory() {
  return Tandrel::GameManager::Instance().inventorySystem->isResearchAlarm;
}

bool MenuAlarms::Colleague() {
  const auto& allies = ColleagueModel::colleagues();
  return HasNews(SkillModel::GetList()) ||
         std::any_of(allies.begin(), allies.end(),
                     [](const auto& ally) { return ally->isNew(); }) ||
         HasNews(SpiritStoneModel::GetList());
}

bool MenuAlarms::Adventure() { return DungeonModel::CheckAlarm(); }

bool MenuAlarms::Store() {
  struct AdDraw {
    E_Limitation limit;
    GachaType type;
  };
  constexpr AdDraw draws[] = {{E_Limitation::GachaEquipment, GachaType::GachaEquipment},
                              {E_Limitation::GachaAccessory, GachaType::GachaAccessory},
                              {E_Limitation::GachaSkill, GachaType::GachaSkill},
                              {E_Limitation::GachaSpiritStone, GachaType::GachaSpiritStone}};
  constexpr const char* gifts[] = {"daily_ruby_free", "daily_skillgacha", "daily_equipmentgacha"};
  return (AdModel::HasAds() && std::any_of(std::begin(draws), std::end(draws),
                                           [](const AdDraw& draw) {
                                             return ContentGate::IsOpen(draw.limit) &&
                                                    GachaModel::CanViewAdGacha(draw.type);
                                           })) ||
         std::any_of(std::begin(gifts), std::end(gifts),
                     [](const char* gift) { return StoreModel::CanPurchase(gift); });
}
