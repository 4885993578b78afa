#include "ui/hud/menu/MenuAlarms.h"

#include <algorithm>

#include "battle/dungeons/DungeonModel.h"
#include "engine/content/Template.h"
#include "game/items/InventorySystemSO.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/hero/CostumeModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "services/ads/AdModel.h"
#include "services/store/StoreModel.h"
#include "tables/common/E_Limitation.h"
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

template <SkillType type>
bool HasSkillNews() {
  return ContentGate::IsOpen(E_Limitation::Skill) && HasNews(SkillModel::GetList(type));
}

bool HasAllyNews() {
  const auto& allies = ColleagueModel::colleagues();
  return std::any_of(allies.begin(), allies.end(), [](const auto& ally) { return ally->isNew(); });
}

bool HasStoneNews() {
  return ContentGate::IsOpen(E_Limitation::SpiritStone) && HasNews(SpiritStoneModel::GetList());
}

bool HasBetterGear() {
  return EquipmentModel::CanListLevelUpAlarmEquipAllList({}) ||
         EquipmentModel::CheckStrongEquipmentEquip();
}

bool HasFinishedResearch() { return InventorySystemSO::Instance()->isResearchAlarm; }

bool HasAdDraw() {
  struct AdDraw {
    E_Limitation limit;
    GachaType type;
  };
  constexpr AdDraw draws[] = {{E_Limitation::GachaEquipment, GachaType::GachaEquipment},
                              {E_Limitation::GachaAccessory, GachaType::GachaAccessory},
                              {E_Limitation::GachaSkill, GachaType::GachaSkill},
                              {E_Limitation::GachaSpiritStone, GachaType::GachaSpiritStone}};
  return std::ranges::any_of(draws, [](const AdDraw& draw) {
    return ContentGate::IsOpen(draw.limit) && GachaModel::CanViewAdGacha(draw.type);
  });
}

bool HasGift() {
  constexpr const char* gifts[] = {"daily_ruby_free", "daily_skillgacha", "daily_equipmentgacha"};
  return std::ranges::any_of(gifts, [](const char* gift) { return StoreModel::CanPurchase(gift); });
}

struct TabRule {
  std::string_view page;
  bool (*isCalling)();
};
constexpr TabRule studyTabs[] = {{"Page_Inventory_Research", HasFinishedResearch}};
constexpr TabRule partyTabs[] = {{"Page_Veldan_Skill", HasSkillNews<SkillType::Summon>},
                                 {"Page_Transition", HasSkillNews<SkillType::Transition>},
                                 {"Page_Pet_Colleague", HasAllyNews},
                                 {"Page_Pet_Sprit", HasStoneNews}};
constexpr TabRule heroTabs[] = {{"Page_Veldan_Info", HasBetterGear},
                                {"Page_Veldan_Growth", GrowthModel::CheckLevelUp},
                                {"Page_Veldan_Costume", CostumeModel::CheckNew},
                                {"Page_Veldan_Consumables", ConsumableModel::CheckNew}};
constexpr TabRule storeTabs[] = {{"Page_Store_Gacha", HasAdDraw}, {"Page_Store_Daily", HasGift}};

bool IsTabCalling(const TabRule& tab) {
  return Template(std::string(tab.page)).Exists() && tab.isCalling();
}

}  // namespace

bool MenuAlarms::IsCalling(std::string_view tabPage) {
  const auto isIt = [=](const TabRule& tab) { return tab.page == tabPage && IsTabCalling(tab); };
  return std::ranges::any_of(heroTabs, isIt) || std::ranges::any_of(studyTabs, isIt) ||
         std::ranges::any_of(partyTabs, isIt) || std::ranges::any_of(storeTabs, isIt);
}

bool MenuAlarms::IsCalling(int page) {
  constexpr bool (*rules[])() = {Veldan, Inventory, Colleague, Adventure, Store};
  return rules[page]();
}

bool MenuAlarms::Veldan() { return std::ranges::any_of(heroTabs, IsTabCalling); }

bool MenuAlarms::Inventory() { return std::ranges::any_of(studyTabs, IsTabCalling); }

bool MenuAlarms::Colleague() { return std::ranges::any_of(partyTabs, IsTabCalling); }

bool MenuAlarms::Adventure() { return DungeonModel::CheckAlarm(); }

bool MenuAlarms::Store() { return std::ranges::any_of(storeTabs, IsTabCalling); }
