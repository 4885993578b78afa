#include "ui/hud/menu/MenuAlarms.h"

#include <algorithm>

#include "battle/dungeons/DungeonModel.h"
#include "engine/content/Template.h"
#include "game/items/InventorySystemSO.h"
#include "liveops/ads/AdModel.h"
#include "liveops/store/StoreModel.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/ConsumableModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/hero/CostumeModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/common/E_Limitation.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"
#include "ui/hud/menu/BottomMenu.h"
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

using Page = BottomMenu::ePageType;

// What stands on a page of the menu, by its template, and when it calls.
struct Rule {
  Page page;
  std::string_view shown;
  bool (*isCalling)();
};
constexpr Rule rules[] = {
    {Page::Veldan, "Page_Veldan_Info", HasBetterGear},
    {Page::Veldan, "Page_Veldan_Growth", GrowthModel::CheckLevelUp},
    {Page::Veldan, "Page_Veldan_Costume", CostumeModel::CheckNew},
    {Page::Veldan, "Page_Veldan_Consumables", ConsumableModel::CheckNew},
    {Page::Inventory, "Page_Inventory_Research", HasFinishedResearch},
    {Page::Colleague, "Page_Veldan_Skill", HasSkillNews<SkillType::Summon>},
    {Page::Colleague, "Page_Transition", HasSkillNews<SkillType::Transition>},
    {Page::Colleague, "Page_Pet_Colleague", HasAllyNews},
    {Page::Colleague, "Page_Pet_Sprit", HasStoneNews},
    {Page::Adventure, "Page_Adventure", DungeonModel::CheckAlarm},
    {Page::Store, "Page_Store_Gacha", HasAdDraw},
    {Page::Store, "Page_Store_Daily", HasGift},
};

template <class Condition>
bool IsAnyCalling(const Condition& isMeant) {
  return std::ranges::any_of(rules, [&](const Rule& rule) {
    return isMeant(rule) && Template(std::string(rule.shown)).Exists() && rule.isCalling();
  });
}

}  // namespace

bool MenuAlarms::IsCalling(int page) {
  return IsAnyCalling([=](const Rule& rule) { return rule.page == static_cast<Page>(page); });
}

bool MenuAlarms::IsCalling(std::string_view tabPage) {
  return IsAnyCalling([=](const Rule& rule) { return rule.shown == tabPage; });
}
