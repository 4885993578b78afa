/*
 * Answers what the gacha tables say about prices, levels and pools, and keeps no state of its own.
 * Rows for prices and levels are found by a name put together from the kind and a number, and the
 * rows of a pool by their group, which is the level as text. GetTypeForGacha ties a kind to its
 * table, and GachaModel draws from what it returns. Only GetExpRequired without a level looks at
 * the player, by asking GachaModel how far he is. Getters that return a row leave the check to the
 * caller, while those that read a value from it need the row to exist.
 */
#include "progression/gacha/GachaPools.h"

#include "game/items/RandomUtil.h"
#include "progression/gacha/GachaModel.h"
#include "tables/gacha/DB_GachaAccessory.h"
#include "tables/gacha/DB_GachaData.h"
#include "tables/gacha/DB_GachaEquipment.h"
#include "tables/gacha/DB_GachaLevel.h"
#include "tables/gacha/DB_GachaSkill.h"
#include "tables/gacha/DB_GachaSpiritStone.h"
#include "tables/gacha/DB_GachaStore.h"
#include "tables/gacha/DB_GachaTreasure.h"
#include "tables/items/CurrencyType.h"

namespace {

template <class Row>
std::vector<RowPtr<Row>> GroupOf(int64_t group) {
  // Groups are text in the tables, so the number is turned into text once and compared as such: 3
  // finds "3", but not "03".
  return Row::FindEntities(
      [name = std::to_string(group)](const Row& row) { return row.randomGroup() == name; });
}

}  // namespace

RowPtr<DB_GachaData> GachaPools::Get(int index) { return DB_GachaData::GetEntity(index); }
RowPtr<DB_GachaData> GachaPools::Get(std::string_view name) {
  return DB_GachaData::GetEntity(name);
}
int GachaPools::count() { return DB_GachaData::CountEntities(); }
// The index must be that of a row, from 0 up to count() - 1, since the row is read without a
// check.
std::string GachaPools::GetIdentifier(int index) { return Get(index)->name(); }
std::string GachaPools::GetName(int index) { return Get(index)->name(); }

// --- Prices ---

RowPtr<DB_GachaStore> GachaPools::GetStore(std::string_view name) {
  return DB_GachaStore::GetEntity(name);
}
RowPtr<DB_GachaStore> GachaPools::GetStore(GachaType type, int count) {
  // GachaSkill and 35 make "GachaSkill35", so a new size of draw needs a row for each kind that
  // offers it.
  return GetStore(EnumName(type) + std::to_string(count));
}
int GachaPools::GetGachaPrice(GachaType type, int count) {
  // The first cost is in rubies, the second, below, in tickets.
  return GetStore(type, count)->gachaCost1();
}
int GachaPools::GetGachaPriceTicket(GachaType type, int count) {
  return GetStore(type, count)->gachaCost2();
}

CurrencyType GachaPools::GetTicketByGachaType(GachaType type) {
  switch (type) {
    case GachaType::GachaEquipment:
      return CurrencyType::EquipmentGachaTicket;
    case GachaType::GachaAccessory:
      return CurrencyType::AccessoryGachaTicket;
    case GachaType::GachaSpiritStone:
      return CurrencyType::SpiritStoneGachaTicket;
    case GachaType::GachaSkill:
      return CurrencyType::SkillGachaTicket;
    // Single sorts such as GachaRing end here too, although they share a pool with a kind that has
    // tickets.
    default:
      return CurrencyType::NONE;
  }
}

// --- Levels ---

int GachaPools::levelCount() { return DB_GachaLevel::CountEntities(); }
RowPtr<DB_GachaLevel> GachaPools::GetLevel(int index) { return DB_GachaLevel::GetEntity(index); }
RowPtr<DB_GachaLevel> GachaPools::GetLevel(std::string_view name) {
  return DB_GachaLevel::GetEntity(name);
}
RowPtr<DB_GachaLevel> GachaPools::GetLevel(GachaType type, int64_t level) {
  // GachaSkill and 7 make "GachaSkill7". GachaModel::AddExp relies on getting null for a level
  // without a row: that ends its loop.
  return GetLevel(EnumName(type) + std::to_string(level));
}
std::string GachaPools::GetLevelIdentifier(int index) { return GetLevel(index)->name(); }
// One top level for all kinds, to which GachaModel::GetUserLevel limits the player.
int64_t GachaPools::GetMaxLevel() { return DB_GachaLevel::TopLevel(); }
int64_t GachaPools::GetExpRequired(GachaType type, int64_t level) {
  return GetLevel(type, level)->expRequired();
}
int64_t GachaPools::GetExpRequired(GachaType type) {
  // The limited level is used, so a player beyond the top is told what the top level requires.
  return GetExpRequired(type, GachaModel::GetUserLevel(type));
}

// --- What can be drawn ---

RowPtr<DB_GachaEquipment> GachaPools::GetEquipment(std::string_view name) {
  return DB_GachaEquipment::GetEntity(name);
}
RowPtr<DB_GachaAccessory> GachaPools::GetAccessory(std::string_view name) {
  return DB_GachaAccessory::GetEntity(name);
}
RowPtr<DB_GachaSpiritStone> GachaPools::GetSpiritStone(std::string_view name) {
  return DB_GachaSpiritStone::GetEntity(name);
}
RowPtr<DB_GachaSkill> GachaPools::GetSkill(std::string_view name) {
  return DB_GachaSkill::GetEntity(name);
}
std::vector<RowPtr<DB_GachaEquipment>> GachaPools::GetEquipGruopList(int64_t group) {
  return GroupOf<DB_GachaEquipment>(group);
}
std::vector<RowPtr<DB_GachaAccessory>> GachaPools::GetAccGroupList(int64_t group) {
  return GroupOf<DB_GachaAccessory>(group);
}
std::vector<RowPtr<DB_GachaSpiritStone>> GachaPools::GetSpiritGroupList(int64_t group) {
  return GroupOf<DB_GachaSpiritStone>(group);
}
std::vector<RowPtr<DB_GachaSkill>> GachaPools::GetSkillGroupList(int64_t group) {
  return GroupOf<DB_GachaSkill>(group);
}

std::string GachaPools::GetGachaTreasure() {
  // Treasures are drawn from group "1" whatever the player's level.
  return Tandrel::RandomUtil::GetRandomResult<DB_GachaTreasure>("1");
}

const Table* GachaPools::GetTypeForGacha(GachaType type) {
  switch (type) {
    case GachaType::GachaEquipment:
    // Weapons and armor share one table with equipment, as rings and necklaces do with
    // accessories; the filter in GachaModel narrows the draw to one sort.
    case GachaType::GachaWeapon:
    case GachaType::GachaArmor:
      return &DB_GachaEquipment::Meta();
    case GachaType::GachaAccessory:
    case GachaType::GachaRing:
    case GachaType::GachaNecklace:
      return &DB_GachaAccessory::Meta();
    case GachaType::GachaSpiritStone:
      return &DB_GachaSpiritStone::Meta();
    case GachaType::GachaSkill:
      return &DB_GachaSkill::Meta();
    default:
      // Callers take null as the sign that there is nothing to draw, and stop before they pay or
      // give.
      return nullptr;
  }
}

int64_t GachaPools::CalcTotalWeight(GachaType type, int64_t group) {
  // Depends on the order of GachaType. Each kind in this range must have a pool, because the table
  // is used below without a check for null.
  const bool isSold = type >= GachaType::GachaEquipment && type <= GachaType::GachaSkill;
  if (!isSold) return 0;
  int64_t total = 0;
  for (const TableRow* row : GetTypeForGacha(type)->Rows()) {
    // The cast throws std::bad_cast for a row of another type, so these pools must hold
    // DB_RandomView rows.
    const auto& item = dynamic_cast<const DB_RandomView&>(*row);
    // A negative weight counts as 0 and takes nothing from the others: 30, -5 and 70 make 100. A
    // group without rows makes 0.
    if (item.randomGroup() == std::to_string(group)) total += std::max<int64_t>(item.weight(), 0);
  }
  return total;
}
