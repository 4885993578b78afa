/*
 * Keeps one list of tables for the whole program, sorted by a fixed order of names, finds tables
 * in it and gathers the faults of their content as texts. Adding or removing a table raises
 * Table::generation, which tells views to gather their rows anew. Tables::Check goes over the
 * files, then the tables, then the functions that AddCheck collected. Table::Check looks at names,
 * fields and coded cells and ends with the row class's own check, which can call the TableCheck
 * helpers below.
 */
#include "tables/layer/Tables.h"

#include <algorithm>
#include <filesystem>
#include <limits>
#include <map>
#include <set>
#include <stdexcept>

#include "engine/content/DataAsset.h"
#include "engine/core/AssetFolder.h"
#include "engine/draw/Sprite.h"
#include "tables/layer/TableKind.h"

namespace {

// Where views look first, so where a name that two tables share is found.
constexpr std::string_view order =
    "DataStatus, DbPartitionVertical, DbPartitionVerticalMetas, EquipmentWeapon, "
    "EquipmentArmor, GachaData, GachaLevel, GachaEquipment, GachaSkill, GachaStore, "
    "EquipmentOption, EquipmentCommon, StageCommon, StageChapter, StageDifficulty, StageEnemy, "
    "StageDrop, Stage, Skill, GachaAccessory, Option, OptionRate, InventoryCurrency, "
    "EquipmentRing, EquipmentNecklace, UserCostume, UserTier, Treasure, DataRequirement, "
    "InventoryConsumable, SkillCommon, GachaCommon, AdBuff, DungeonCommon, DataCommon, "
    "DataResource, DataGradeInfo, DungeonType, DungeonTier, DungeonRuby, DungeonEquipment, "
    "DungeonTreasure, FieldCommon, FieldWorldTree, FieldBuilding, FieldStorageLevel, "
    "FieldBuildingType, InventoryProduce, ResearchCommon, Research, TreasureCommon, "
    "GachaTreasure, SpiritStone, SpiritStoneCommon, FieldFarm, DungeonInfiniteTower, "
    "DungeonColleague, DungeonWorldBossRanking, DungeonSpiritStone, ColleagueCommon, Colleague, "
    "ColleagueSkill, ColleagueUpgrade, ColleagueLevel, ColleagueTechTree, QuestDaily, "
    "QuestMain, Localization, DataAttribute, UserProfile, StageSpecialDrop, GachaSpiritStone, "
    "SkillModeChange, DataStatusFinal, InventoryConsumableGroup, FieldFactory, FieldMarket, "
    "QuestIndicator, Training, DataHelp, DataContentOpen, DataLevelMax, StoreProduct, "
    "StoreRuby, StorePass, StoreLock, StoreSurprise, InventoryShortcut, Event, EventAttendance, "
    "EventConnnect, EventMission, MiniGameBalloon, MiniGameShakeTree, MiniGameSeedGift, "
    "DataOpening, FieldTrainning, StoreStagePass, StageCombatEffect, GrowthTraining, "
    "GrowthTier, EventMissionShopMission, EventMissionShopShop, EventRush, StoreFirstPurchase, "
    "EventRushShop, StageCombatEffectRankUp, StageCombatEffectTarget, EventSeasonPass";

// A name that is not in the list gets end(), so its table comes after the listed ones; Add sorts
// such tables by name.
auto PlaceOf(const Table* table) {
  static const auto names = SplitList(order);
  return std::find(names.begin(), names.end(), table->Name());
}

// Made on the first call, so tables can be added while the statics of other files are still being
// initialised.
std::vector<Table*>& Registry() {
  static std::vector<Table*> tables;
  return tables;
}

std::vector<void (*)(std::vector<std::string>&)>& Checks() {
  static std::vector<void (*)(std::vector<std::string>&)> checks;
  return checks;
}

}  // namespace

// The result is always true: it lets the initialiser of a static member make the call, as View's
// isChecked does.
bool Tables::AddCheck(void (*check)(std::vector<std::string>& faults)) {
  Checks().push_back(check);
  return true;
}

void Tables::Add(Table& table, const Table::RowClass& rowClass) {
  table.Learn(rowClass);
  auto& tables = Registry();
  const auto isBefore = [](const Table* a, const Table* b) {
    return std::pair(PlaceOf(a), a->Name()) < std::pair(PlaceOf(b), b->Name());
  };
  // The binary search relies on the list being sorted by this same rule already.
  tables.insert(std::upper_bound(tables.begin(), tables.end(), &table, isBefore), &table);
  ++Table::generation;
}

void Tables::Remove(Table& table) {
  std::erase(Registry(), &table);
  table.sample = nullptr;
  // Otherwise View::Known would still hand out a list with the removed table's rows.
  ++Table::generation;
}

const std::vector<Table*>& Tables::All() { return Registry(); }

Table* Tables::Find(std::string_view name) {
  for (Table* table : All())
    if (table->Name() == name) return table;
  return nullptr;
}

Table* Tables::Find(ContentId id) {
  for (Table* table : All())
    if (table->Id() == id) return table;
  return nullptr;
}

bool FromText(std::string_view text, const Table*& table) {
  const Table* found = Tables::Find(text);
  if (found) table = found;
  return found;
}

void Tables::Unload() {
  for (Table* table : All()) table->Unload();
}

std::vector<std::string> Tables::Check() {
  std::vector<std::string> faults;
  // Looks at this folder alone, not at folders within it; Stage.csv needs a table named Stage.
  for (const auto& file : std::filesystem::directory_iterator(AssetFolder() + "/tables"))
    if (file.path().extension() == ".csv" && !Find(file.path().stem().string()))
      faults.push_back(file.path().filename().string() + ": no table has this name");
  for (const Table* table : All()) {
    TableCheck check(*table);
    table->Check(check);
    faults.insert(faults.end(), table->Faults().begin(), table->Faults().end());
    faults.insert(faults.end(), check.faults.begin(), check.faults.end());
  }
  // These get the whole list so far, so that View's CheckNames can leave out a fault that an
  // overlapping view has told.
  for (const auto check : Checks()) {
    try {
      check(faults);
    } catch (const std::exception& failure) {
      // What it needs is broken itself; the others still have their say.
      faults.push_back(failure.what());
    }
  }
  return faults;
}

void Table::Check(TableCheck& check) const {
  std::set<std::string_view> names;
  for (const TableRow* row : Rows()) {
    // Rows without a name may repeat. Of three rows with one name, the second and the third are
    // reported.
    if (!row->RowName().empty() && !names.insert(row->RowName()).second)
      check.Fault(*row, "name", "stands there twice");
    for (const Field& field : fields) {
      if (!field.kind->check) continue;
      // The kind's check gets just the field's value; the callback adds row and field, and an
      // empty text means no fault.
      field.kind->check(field.Locate(*row), [&](const std::string& fault) {
        if (!fault.empty()) check.Fault(*row, field.name, fault);
      });
    }
    for (const auto& [field, read] : coded) {
      // The text of a coded field x is in the field xStr. Reading it here turns a std::logic_error
      // into a fault; empty text is left alone.
      if (row->Get<std::string>(std::string(field) + "Str").empty()) continue;
      try {
        read(*row, field);
      } catch (const std::logic_error& error) {
        check.faults.push_back(error.what());
      }
    }
  }
  for (const std::string_view name : expected) check.Needs({name});
  rowClass.check(check);
}

// --- What checks have in common ---

namespace {

// The field must exist and be int, int64_t, float or double: whatever is not one of the first
// three is read as double.
double NumberIn(const TableRow& row, std::string_view field) {
  const std::type_info& type = row.GetTable().FindField(field)->kind->type;
  if (type == typeid(int)) return row.Get<int>(field);
  if (type == typeid(int64_t)) return static_cast<double>(row.Get<int64_t>(field));
  if (type == typeid(float)) return row.Get<float>(field);
  return row.Get<double>(field);
}

}  // namespace

void TableCheck::Fault(const TableRow& row, std::string_view field, std::string_view what) {
  if (table.IsTorn(row)) return;
  faults.push_back(table.Place(row, field) + ": " + std::string(what));
}

void TableCheck::Needs(std::initializer_list<std::string_view> names) {
  for (const std::string_view name : names)
    if (!table.Find(name))
      faults.push_back(table.Name() + ".csv: there is no row " + std::string(name));
}

void TableCheck::AboveZero(std::initializer_list<std::string_view> fields) {
  for (const TableRow* row : table.Rows())
    for (const std::string_view field : fields)
      if (NumberIn(*row, field) <= 0) Fault(*row, field, "must be more than 0");
}

void TableCheck::Assets(std::string_view field, std::string_view className) {
  for (const TableRow* row : table.Rows())
    if (const auto& name = row->Get<std::string>(field); DataAsset::ClassOf(name) != className)
      Fault(*row, field, "there is no " + std::string(className) + " \"" + name + "\"");
}

void TableCheck::Numbered(std::string_view prefix, int first) {
  int expected = first;
  for (const TableRow* row : table.Rows()) {
    const std::string_view name = row->RowName();
    int number;
    if (!name.starts_with(prefix) || !FromText(name.substr(prefix.size()), number)) continue;
    if (number != expected)
      Fault(*row, "name", std::string(prefix) + std::to_string(expected) + " should stand here");
    // Goes on from the number found, so one gap gives one fault: with 1, 2, 4, 5 only row 4 is
    // told that 3 should stand here.
    expected = number + 1;
  }
}

void TableCheck::Weights(std::string_view groupField, std::string_view weightField) {
  std::map<std::string, std::pair<const TableRow*, double>> totals;
  for (const TableRow* row : table.Rows()) {
    // A new group starts with a null row and a total of 0; its first row is kept to place faults
    // about the sum.
    auto& [first, total] = totals[row->Get<std::string>(groupField)];
    if (!first) first = row;
    const double own = NumberIn(*row, weightField);
    // A negative weight still counts: 5 and -5 give a fault for the row and, as the sum is 0, one
    // for the group.
    if (own < 0) Fault(*row, weightField, "is less than nothing");
    total += own;
  }
  for (const auto& [group, sum] : totals) {
    if (sum.second <= 0)
      Fault(*sum.first, weightField, "nothing of group " + group + " can be drawn");
    if (sum.second > std::numeric_limits<int>::max())
      Fault(*sum.first, weightField, "group " + group + " weighs more than a draw can count");
  }
}

// Walks depth first. Open rows are on the path being followed, so meeting one closes a circle;
// Done rows may be reached again by other ways. With A to B to A, the fault is told at B. The
// function next must not give null rows.
void TableCheck::NoCircles(
    std::string_view field,
    const std::function<std::vector<const TableRow*>(const TableRow&)>& next) {
  enum class Mark { None, Open, Done };
  std::map<const TableRow*, Mark> marks;
  const auto visit = [&](auto& self, const TableRow& row) -> void {
    marks[&row] = Mark::Open;
    for (const TableRow* other : next(row)) {
      if (marks[other] == Mark::Open)
        Fault(row, field, "leads round in a circle to " + other->RowName());
      else if (marks[other] == Mark::None)
        self(self, *other);
    }
    marks[&row] = Mark::Done;
  };
  // Starts from every row not yet visited, since a circle may be out of reach of the rows before
  // it.
  for (const TableRow* row : table.Rows())
    if (marks[row] == Mark::None) visit(visit, *row);
}
