#include "progression/skills/SkillModel.h"

#include <algorithm>
#include <tuple>

#include "characters/hero/McSkillModel.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventoryModel.h"
#include "game/items/NewMarks.h"
#include "game/root/GameManager.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/hero/BattlePowerSum.h"
#include "progression/skills/SkillText.h"
#include "tables/common/E_Limitation.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SkillCommon.h"

using Tandrel::StringUtil;
using enum EquippedType;

namespace {

constexpr int slotCount = SavedInventory::SKILL_LENGTH;

EquippedType Slot(int order) { return static_cast<EquippedType>(static_cast<int>(Skill1) + order); }
int OrderOf(EquippedType slot) { return static_cast<int>(slot) - static_cast<int>(Skill1); }

bool IsEmpty(int order) { return !EquipmentModel::IsEquippedEquipment(Slot(order)); }
bool IsOwned(std::string_view identifier) {
  return InventoryModel::GetMyItemLevel(identifier) >= 1;
}

// Has a battle that is on fight with what is in the slot now.
void ChangeInBattle(EquippedType slot) {
  if (!Tandrel::GameManager::isBattleScene()) return;
  if (const auto skills = SkillModel::McSkillModel())
    skills->ChangeSkillInBattle(OrderOf(slot), false);
}

void Equip(std::string_view identifier, EquippedType slot) {
  const auto before = EquipmentModel::IsEquipped(identifier);
  // In a battle it would have to cool for nothing.
  if (before == slot) return;
  EquipmentModel::SetUserInfoEquipment(slot, identifier);
  if (before) ChangeInBattle(*before);
  ChangeInBattle(slot);
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Middle);
}

// One that he does not have tells what it does at first.
double Coefficient(const DB_Skill& skill) {
  const int64_t level = std::max<int64_t>(InventoryModel::GetMyItemLevel(skill.name()), 1);
  return skill.baseCoefficient() +
         static_cast<double>(skill.levelupCoefficientIncrease()) * static_cast<double>(level - 1);
}

std::string RangeText(RangePointType type) {
  return StringUtil::GetString("Skill_Range_" + EnumName(type));
}

}  // namespace

Ref<::McSkillModel> SkillModel::McSkillModel() {
  return Tandrel::GameManager::Instance().mcSkillModel;
}
int SkillModel::mergeCost() {
  return static_cast<int>(DB_SkillCommon::Need<"MergeCount">().value());
}

// --- What a skill is ---

int SkillModel::count() { return DB_Skill::CountEntities(); }
RowPtr<DB_Skill> SkillModel::Get(int index) { return DB_Skill::GetEntity(index); }
RowPtr<DB_Skill> SkillModel::Get(std::string_view identifier) {
  return DB_Skill::GetEntity(identifier);
}

std::vector<RowPtr<DB_Skill>> SkillModel::GetList() {
  return DB_Skill::FindEntities(nullptr,
                                [](const auto& a, const auto& b) { return a.rank() < b.rank(); });
}

std::vector<RowPtr<DB_Skill>> SkillModel::GetList(SkillType type) {
  auto list = GetList();
  const bool isSummon = type == SkillType::Summon;
  std::erase_if(list, [=](const auto& row) {
    return row->type() == SkillType::NONE || (row->type() == SkillType::Summon) != isSummon;
  });
  return list;
}

std::string SkillModel::GetIcon(std::string_view identifier) {
  return Get(identifier)->spriteIcon();
}
float SkillModel::GetCoolTime(std::string_view identifier) { return Get(identifier)->coolTime(); }

AttributeType SkillModel::GetAttributeType(std::string_view identifier) {
  AttributeType element = AttributeType::None;
  for (const std::string& tag : Get(identifier)->attributeType())
    for (const auto one : {AttributeType::Fire, AttributeType::Water, AttributeType::Wind,
                           AttributeType::Electric, AttributeType::Neutral})
      if (EnumParse<AttributeType>(tag) == one) element = one;
  return element;
}

std::vector<std::string> SkillModel::GetTagList(std::string_view identifier) {
  std::vector<std::string> tags;
  for (const std::string& tag : Get(identifier)->attributeType())
    tags.push_back(StringUtil::GetString(DB_DataAttribute::GetEntity(tag)->titleLocalizationKey()));
  return tags;
}

std::string SkillModel::GetSkillInfo(std::string_view identifier) {
  const auto skill = Get(identifier);
  return SkillText(skill->explainLocalizationKey())
      .PutHits(identifier, Coefficient(*skill), skill->damageDelay(), skill->damageRatio())
      .Put(4, [&] { return RangeText(skill->rangePointType()); })
      .Put(5, [&] { return std::to_string(skill->attackTargetCount()); })
      .Text();
}

// --- Slots ---

bool SkillModel::IsValidSkillOrder(EquippedType equippedType) {
  if (equippedType < Skill3 || equippedType > Skill6) return true;
  const int gate = static_cast<int>(E_Limitation::SkillSlot3) + OrderOf(equippedType) - 2;
  return RequirementSystemSO::Instance()->IsOpen(static_cast<E_Limitation>(gate));
}

EquippedType SkillModel::GetMaxSkillOrder() {
  for (const auto slot : {Skill6, Skill5, Skill4, Skill3})
    if (IsValidSkillOrder(slot)) return slot;
  return Skill2;
}

bool SkillModel::HasEmptySlot() { return FindEmptySlot() != None; }

EquippedType SkillModel::FindEmptySlot() {
  const int last = OrderOf(GetMaxSkillOrder());
  for (int order = 0; order <= last; ++order)
    if (IsEmpty(order)) return Slot(order);
  return None;
}

bool SkillModel::IsSkillEquipped() {
  for (int order = 0; order < slotCount; ++order)
    if (!IsEmpty(order)) return true;
  return false;
}

RecordPtr<UserEquipItem> SkillModel::GetEquip(int order) { return GetEquip(Slot(order)); }
RecordPtr<UserEquipItem> SkillModel::GetEquip(EquippedType type) {
  return InventoryModel::GetEquipItem(type);
}

bool SkillModel::SetEquip(EquippedType order, std::string_view Identifier) {
  if (!IsOwned(Identifier) || order > GetMaxSkillOrder()) return false;
  Equip(Identifier, order);
  return true;
}

bool SkillModel::SetEquip(std::string_view Identifier) {
  if (const auto slot = EquipmentModel::IsEquipped(Identifier)) {
    EquipmentModel::UnEquip(*slot);
    ChangeInBattle(*slot);
    return true;
  }
  const EquippedType slot = FindEmptySlot();
  if (!IsOwned(Identifier) || slot == None) return false;
  if (const auto skills = McSkillModel();
      skills && !skills->IsImplementSkill(std::string(Identifier)))
    ToastMessageConnector::Tell("skill_toast_no_battle", InventoryModel::GetLocalText(Identifier));
  Equip(Identifier, slot);
  return true;
}

bool SkillModel::ChangeSkill(std::string_view Identifier, EquippedType type) {
  if (!IsValidSkillOrder(type) || EquipmentModel::IsEquipped(Identifier) || !IsOwned(Identifier))
    return false;
  Equip(Identifier, type);
  return true;
}

RecordList<UserInfoInventoryItem> SkillModel::GetStrongestPowerList(InventoryType type) {
  auto items = InventoryModel::GetInventoryItems(type);
  std::erase_if(items, [](const auto& item) { return item->level <= 0; });
  std::ranges::stable_sort(items, std::greater(), [](const auto& item) {
    const auto skill = Get(item->identifier);
    return std::tuple(BattlePowerSum::PowerOfSkill(item->identifier), skill->grade(), item->level,
                      skill->rank());
  });
  return items;
}

// --- What can grow ---

void SkillModel::SetSubscribeList(const Listener& action) {
  EquipmentModel::SetSubscribeList(Skill_Flag, action);
}
void SkillModel::SetUnSubscribeList(const Listener& action) {
  EquipmentModel::SetUnSubscribeList(Skill_Flag, action);
}
bool SkillModel::CanListLevelUpAlarm(EquippedType, const Listener& action) {
  return EquipmentModel::CanListLevelUpAlarm(Skill_Flag, action);
}
bool SkillModel::CanLevelUp(std::string_view id, const Listener& action) {
  return RequirementSystemSO::Instance()->IsOpen(E_Limitation::Skill) &&
         EquipmentModel::CanLevelUp(id, action);
}

void SkillModel::TurnOnNew(SkillType type) { NewMarks::TurnOff(GetList(type)); }

// --- What owning skills gives ---

void SkillModel::SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector) {
  EquipmentModel::SetStatus(userInfoModel, statusConnector, InventoryType::Skill);
}

std::string SkillModel::GetOwnStatusName(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(Get(identifier)->statusOwn());
}
float SkillModel::GetOwnStatusMinValue(std::string_view identifier) {
  return Get(identifier)->statusValueOwnMin();
}
float SkillModel::GetOwnStatusIncreaseValue(std::string_view identifier) {
  return Get(identifier)->statusValueOwnIncrease();
}
E_DisplayType SkillModel::GetOwnStatusType(std::string_view identifier) {
  return StatusConnector::GetStatusDisplayType(Get(identifier)->statusOwn());
}

float SkillModel::GetOwnStatusValue(std::string_view identifier) {
  return GetOwnStatusValue(identifier, InventoryModel::GetMyItemLevel(identifier));
}
float SkillModel::GetOwnStatusValue(std::string_view identifier, int64_t level) {
  return GetOwnStatusMinValue(identifier) +
         GetOwnStatusIncreaseValue(identifier) * static_cast<float>(level - 1);
}
std::string SkillModel::GetOwnStatusInfo(std::string_view identifier) {
  return GetOwnStatusInfo(identifier, InventoryModel::GetMyItemLevel(identifier));
}
std::string SkillModel::GetOwnStatusInfo(std::string_view identifier, int64_t level) {
  return StringUtil::Format("{0} +{1}", GetOwnStatusName(identifier),
                            Tandrel::NumberDisplay::GetString(GetOwnStatusValue(identifier, level),
                                                              GetOwnStatusType(identifier)));
}

float SkillModel::CalcOwnStatusTotalValue() {
  float total = 0;
  for (const auto& item : InventoryModel::GetInventoryItems(InventoryType::Skill))
    if (item->level >= 1) total += GetOwnStatusValue(item->identifier, item->level);
  return total;
}
std::string SkillModel::GetOwnStatusTotalValue() {
  const std::string& first = Get(0)->name();
  return StringUtil::GetString(
      "colleague_desc_get_status", GetOwnStatusName(first),
      Tandrel::NumberDisplay::GetString(CalcOwnStatusTotalValue(), GetOwnStatusType(first)));
}
