/*
 * Turns levels and table rows into the stat amounts that gear gives, and into the texts that show
 * them. The SetStatus overloads lead to Push, which sets an item's owned amount, its worn amount
 * if it is in its slot, and its options through GearOptions. Each amount is set under a name, so
 * pushing again replaces it and does not add to it. PowerWith uses the same steps to try an item
 * on in the live stats and has to undo them before it returns.
 */
#include "progression/gear/GearStats.h"

#include <algorithm>

#include "game/items/InventoryModel.h"
#include "game/save/parts/SavedPart.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/gear/StatText.h"
#include "tables/equipment/DB_EquipStatusView.h"
#include "tables/equipment/DB_EquipmentView.h"

namespace {

// Single precision, like the tables: everybody's stats come out the same to the last digit.
float AtLevel(float first, float increase, int64_t level) {
  // Level 1 gives the first value alone: 10 with an increase of 2 is 10 at level 1 and 18 at level
  // 5.
  return first + increase * static_cast<float>(level - 1);
}

// The item needs a DB_EquipStatusView row, as its stat and values are read from it directly.
void PushWorn(const std::string& item, int64_t level, StatusConnector& hub) {
  const auto worn = GearItems::GetEquipStatusView(item);
  hub.statusMap.Get(worn->statusEquip())
      ->SetStatusItem(
          item, AtLevel(worn->statusValueEquipMin(), worn->statusValueEquipIncrease(), level));
}

// All that one item gives: each under its name, in place of what it gave before.
void Push(const UserInfoInventoryItem& record, const DB_EquipmentView& item, bool isWorn,
          StatusConnector& hub) {
  // Level 0 means not owned. Such an item, or one without an owned stat, sets nothing at all,
  // neither worn amount nor options.
  if (record.level < 1 || item.statusOwn().empty()) return;
  // A level above the maximum counts as the maximum, and reaching it adds the bonus once. With a
  // start of 5, an increase of 0.5 and a maximum of 10, level 12 gives 5 + 0.5 * 9 = 9.5 plus the
  // bonus.
  const int64_t level = std::min<int64_t>(record.level, item.levelMax());
  const double owned =
      AtLevel(item.statusValueOwnMin(), item.statusValueOwnIncrease(), level) +
      static_cast<double>(record.level >= item.levelMax() ? item.statusBonusMaxLevel() : 0);
  hub.statusMap.Get(item.statusOwn())->SetStatusItem(item.name(), owned);

  if (isWorn) PushWorn(item.name(), level, hub);
  // Called for unworn items too, because the set bonus counts without wearing; SetOptionStatus
  // itself checks the slot before it adds the options.
  if (!record.stampList.empty()) GearOptions::SetOptionStatus(item.name());
}

}  // namespace

void GearStats::SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector) {
  for (const auto kind : {InventoryType::Weapon, InventoryType::Armor, InventoryType::Ring,
                          InventoryType::Necklace, InventoryType::CharacterCostume})
    SetStatus(userInfoModel, statusConnector, kind);
}

void GearStats::SetStatus(UserInfoModel&, StatusConnector& statusConnector, InventoryType kind) {
  const auto slot = EnumParse<EquippedType>(EnumName(kind));
  // A kind with no slot of the same name leaves this empty, so none of its items counts as worn.
  const std::string worn = slot ? GearSlots::GetNowEquip(*slot) : "";
  for (const auto& item : GearItems::GetEquipmentItemList(kind))
    if (const auto* record = GearItems::InventoryMap().Find(item->name()))
      Push(**record, *item, item->name() == worn, statusConnector);
}

void GearStats::SetStatus(InventoryType kind) {
  SetStatus(SavedPart::Whole(), *StatusConnector::Instance(), kind);
}

// The short way when one record has changed. The DB_EquipStatusView row is part of the test for
// being worn because PushWorn reads it.
void GearStats::SetStatus(const UserInfoInventoryItem& record) {
  if (const auto item = GearItems::GetEquipmentView(record.identifier))
    Push(record, *item,
         GearItems::GetEquipStatusView(item->name()) && GearSlots::IsCheckEquipped(item->name()),
         *StatusConnector::Instance());
}

void GearStats::SetRemoveEquipStatus(const std::string&, const std::string&,
                                     const std::string& originalId, std::string_view) {
  // Clears the two things that wearing adds, the worn stat and the options. There is no step for
  // the set bonus, which counts worn or not.
  const auto item = GearItems::GetEquipStatusView(originalId);
  if (!item || item->statusEquip().empty()) return;
  StatusConnector::Instance()->statusMap.Get(item->statusEquip())->RemoveStatusItem(originalId);
  GearOptions::RemoveOptionStatus(originalId);
}

// Battle power as it would be with this item in its slot. The slot records stay as they are; only
// the stats are swapped, read and swapped back. An item already worn needs no swap and gives the
// present power.
BigInteger GearStats::PowerWith(const std::string& identifier) {
  const std::string worn = GearSlots::GetNowEquip(GearItems::GetEquipmentType(identifier));
  const auto exchange = [](const std::string& off, const std::string& on) {
    if (!off.empty()) SetRemoveEquipStatus("", "", off, "");
    const auto item = GearItems::GetEquipmentView(on);
    if (!item) return;
    PushWorn(on, std::min<int64_t>(GearItems::GetEquipLevel(on), item->levelMax()),
             *StatusConnector::Instance());
    // SetOptionStatus would skip the options here, since the slot still holds the other item.
    GearOptions::SetWornOptions(on);
  };
  if (worn != identifier) exchange(worn, identifier);
  // Must be read between the two swaps; the second puts the stats of the worn item back.
  const BigInteger power = StatusConnector::GetBattlePower();
  if (worn != identifier) exchange(identifier, worn);
  return power;
}

// --- While it is worn ---

std::string GearStats::GetEquipStatus(std::string_view identifier) {
  return GearItems::GetEquipStatusView(identifier)->statusEquip();
}

std::string GearStats::GetEquipStatusName(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(GetEquipStatus(identifier));
}

E_DisplayType GearStats::GetEquipStatusType(std::string_view identifier) {
  return StatusConnector::GetStatusDisplayType(GetEquipStatus(identifier));
}

float GearStats::GetEquipStatusMinValue(std::string_view identifier) {
  return GearItems::GetEquipStatusView(identifier)->statusValueEquipMin();
}

float GearStats::GetEquipStatusIncreaseValue(std::string_view identifier) {
  return GearItems::GetEquipStatusView(identifier)->statusValueEquipIncrease();
}

float GearStats::GetEquipStatusValue(std::string_view identifier) {
  // An item that is not owned shows its level 1 value, since level 0 would give less than the
  // first value.
  return GetEquipStatusValue(identifier, std::max(GearItems::GetEquipLevel(identifier), 1));
}

float GearStats::GetEquipStatusValue(std::string_view identifier, int64_t level) {
  return AtLevel(GetEquipStatusMinValue(identifier), GetEquipStatusIncreaseValue(identifier),
                 level);
}

float GearStats::GetNowEquipEquipStatusValue(EquippedType slot) {
  // The slot must hold an item, since the value is read from that item's row.
  return GetEquipStatusValue(GearSlots::GetNowEquip(slot));
}

std::string GearStats::GetEquipStatusInfo(std::string_view identifier) {
  return StatLine(GetEquipStatus(identifier), GetEquipStatusValue(identifier));
}

std::string GearStats::GetEquipStatusInfo(std::string_view identifier, int64_t level) {
  return StatLine(GetEquipStatus(identifier), GetEquipStatusValue(identifier, level));
}

std::string GearStats::GetEquipStatusInfoColorText(std::string_view identifier) {
  return StatLineInColor(GetEquipStatus(identifier), GetEquipStatusValue(identifier));
}

// --- While it is owned ---

std::string GearStats::GetOwnStatus(std::string_view identifier) {
  return GearItems::GetEquipmentView(identifier)->statusOwn();
}

std::string GearStats::GetOwnStatusName(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(GetOwnStatus(identifier));
}

E_DisplayType GearStats::GetOwnStatusType(std::string_view identifier) {
  return StatusConnector::GetStatusDisplayType(GetOwnStatus(identifier));
}

float GearStats::GetOwnStatusMinValue(std::string_view identifier) {
  return GearItems::GetEquipmentView(identifier)->statusValueOwnMin();
}

float GearStats::GetOwnStatusIncreaseValue(std::string_view identifier) {
  return GearItems::GetEquipmentView(identifier)->statusValueOwnIncrease();
}

float GearStats::GetOwnStatusIncreaseMaxLevelValue(std::string_view identifier) {
  return GearItems::GetEquipmentView(identifier)->statusBonusMaxLevel();
}

float GearStats::CalcMaxLevelBonus(std::string_view identifier) {
  return GearLevels::IsMaxLevel(identifier) ? GetOwnStatusIncreaseMaxLevelValue(identifier) : 0;
}

double GearStats::CalcOwnStatusValue(std::string_view identifier) {
  return CalcOwnStatusValue(identifier, std::max(GearItems::GetEquipLevel(identifier), 1));
}

double GearStats::CalcOwnStatusValue(std::string_view identifier, int64_t level) {
  // Adds in the same precision as Push, the level part in float and the bonus in double, so a
  // screen agrees with the stat to the last digit.
  return static_cast<double>(AtLevel(GetOwnStatusMinValue(identifier),
                                     GetOwnStatusIncreaseValue(identifier), level)) +
         CalcMaxLevelBonus(identifier);
}

std::string GearStats::GetOwnStatusInfo(std::string_view identifier) {
  return StatLine(GetOwnStatus(identifier), CalcOwnStatusValue(identifier));
}

std::string GearStats::GetOwnStatusInfo(std::string_view identifier, int64_t level) {
  return StatLine(GetOwnStatus(identifier), CalcOwnStatusValue(identifier, level));
}

std::string GearStats::GetOwnStatusInfoColorText(std::string_view identifier) {
  return StatLineInColor(GetOwnStatus(identifier), CalcOwnStatusValue(identifier));
}

double GearStats::CalcTypeTotalValue(InventoryType kind) {
  double total = 0;
  // CalcOwnStatusValue gives a level 1 value even for what the player lacks, so items not owned
  // have to be left out here.
  for (const auto& item : GearItems::GetEquipmentItemList(kind))
    if (InventoryModel::isOwn(item->name())) total += CalcOwnStatusValue(item->name());
  return total;
}

double GearStats::CalcOwnStatusTotalValue() {
  // Costumes are not part of this sum, though SetStatus pushes their stats as well.
  return CalcTypeTotalValue(InventoryType::Weapon) + CalcTypeTotalValue(InventoryType::Armor) +
         CalcTypeTotalValue(InventoryType::Ring) + CalcTypeTotalValue(InventoryType::Necklace);
}

// The kind needs at least one item in the tables, as the stat is taken from the first; owning none
// still gives a text, with a total of 0.
std::string GearStats::GetOwnStatusTotalInfo(InventoryType kind) {
  // All items of a kind raise the same stat.
  const std::string& status = GearItems::GetEquipmentItemList(kind).at(0)->statusOwn();
  return Tandrel::StringUtil::GetString("colleague_desc_get_status",
                                        StatusConnector::GetStatusLocalName(status),
                                        StatAmount(status, CalcTypeTotalValue(kind)));
}
