/*
 * Holds the registry of tables, finds tables by name or id, and checks their content. Each Table
 * adds itself through Tables::Add, which keeps the registry sorted by the fixed order above all
 * and by name after that. Tables::Check goes through the registry, and for each table gathers the
 * faults from loading and those that Table::Check finds in rows, references and coded fields. The
 * TableCheck helpers serve the rules that a table class states in CheckRows. TableRows swaps in
 * rows from a text for as long as the object lives.
 */
#include "tables/Tables.h"

#include <algorithm>
#include <map>
#include <set>
#include <stdexcept>

#include "engine/draw/Sprite.h"
#include "tables/DB_DataStatus.h"
#include "tables/DB_Localization.h"

// Defined here so that TableValue.h can name these two tables as targets by declaration alone,
// without including their headers.
const Table& TextTable() { return DB_Localization::Meta(); }
const Table& StatTable() { return DB_DataStatus::Meta(); }

namespace {

// Where views look first, so where a name that two tables share is found.
constexpr std::string_view order[] = {"DataStatus",
                                      "DbPartitionVertical",
                                      "DbPartitionVerticalMetas",
                                      "EquipmentWeapon",
                                      "EquipmentArmor",
                                      "GachaData",
                                      "GachaLevel",
                                      "GachaEquipment",
                                      "GachaSkill",
                                      "GachaStore",
                                      "EquipmentOption",
                                      "EquipmentCommon",
                                      "StageCommon",
                                      "StageChapter",
                                      "StageDifficulty",
                                      "StageEnemy",
                                      "StageDrop",
                                      "Stage",
                                      "Skill",
                                      "GachaAccessory",
                                      "Option",
                                      "OptionRate",
                                      "InventoryCurrency",
                                      "EquipmentRing",
                                      "EquipmentNecklace",
                                      "UserCostume",
                                      "UserTier",
                                      "Treasure",
                                      "DataRequirement",
                                      "InventoryConsumable",
                                      "SkillCommon",
                                      "GachaCommon",
                                      "AdBuff",
                                      "DungeonCommon",
                                      "DataCommon",
                                      "DataResource",
                                      "DataGradeInfo",
                                      "DungeonType",
                                      "DungeonTier",
                                      "DungeonRuby",
                                      "DungeonEquipment",
                                      "DungeonTreasure",
                                      "FieldCommon",
                                      "FieldWorldTree",
                                      "FieldBuilding",
                                      "FieldStorageLevel",
                                      "FieldBuildingType",
                                      "InventoryProduce",
                                      "ResearchCommon",
                                      "Research",
                                      "TreasureCommon",
                                      "GachaTreasure",
                                      "SpiritStone",
                                      "SpiritStoneCommon",
                                      "FieldFarm",
                                      "DungeonInfiniteTower",
                                      "DungeonColleague",
                                      "DungeonWorldBossRanking",
                                      "DungeonSpiritStone",
                                      "ColleagueCommon",
                                      "Colleague",
                                      "ColleagueSkill",
                                      "ColleagueUpgrade",
                                      "ColleagueLevel",
                                      "ColleagueTechTree",
                                      "QuestDaily",
                                      "QuestMain",
                                      "Localization",
                                      "DataAttribute",
                                      "UserProfile",
                                      "StageSpecialDrop",
                                      "GachaSpiritStone",
                                      "SkillModeChange",
                                      "DataStatusFinal",
                                      "InventoryConsumableGroup",
                                      "FieldFactory",
                                      "FieldMarket",
                                      "QuestIndicator",
                                      "Training",
                                      "DataHelp",
                                      "DataContentOpen",
                                      "DataLevelMax",
                                      "StoreProduct",
                                      "StoreRuby",
                                      "StorePass",
                                      "StoreLock",
                                      "StoreSurprise",
                                      "InventoryShortcut",
                                      "Event",
                                      "EventAttendance",
                                      "EventConnnect",
                                      "EventMission",
                                      "MiniGameBalloon",
                                      "MiniGameShakeTree",
                                      "MiniGameSeedGift",
                                      "DataOpening",
                                      "FieldTrainning",
                                      "StoreStagePass",
                                      "StageCombatEffect",
                                      "GrowthTraining",
                                      "GrowthTier",
                                      "EventMissionShopMission",
                                      "EventMissionShopShop",
                                      "EventRush",
                                      "StoreFirstPurchase",
                                      "EventRushShop",
                                      "StageCombatEffectRankUp",
                                      "StageCombatEffectTarget",
                                      "EventSeasonPass"};

// A table that is not in the list gets the end position and so sorts behind all that are.
auto PlaceOf(const Table* table) {
  return std::find(std::begin(order), std::end(order), table->Name());
}

// A static inside the function is constructed on first use. Tables register while static members
// are being initialized, in an order across files that is not fixed, so a plain global might not
// exist yet.
std::vector<Table*>& Registry() {
  static std::vector<Table*> tables;
  return tables;
}

}  // namespace

void Tables::Add(Table* table) {
  auto& tables = Registry();
  // Compares the place first and the name second. DataStatus has place 0 and comes first; two
  // unlisted tables share the end place, so their names decide. The result does not depend on
  // which table registers first.
  const auto isBefore = [](const Table* a, const Table* b) {
    return std::pair(PlaceOf(a), a->Name()) < std::pair(PlaceOf(b), b->Name());
  };
  // Inserting at the sorted position spares a separate sort, but shifts the elements, so no table
  // may be added while someone loops over All.
  tables.insert(std::upper_bound(tables.begin(), tables.end(), table, isBefore), table);
}

const std::vector<Table*>& Tables::All() { return Registry(); }

// Null when no table has the name.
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

// Nothing is read again here; each table loads when next asked for its rows, and row pointers
// handed out earlier stay valid.
void Tables::Unload() {
  for (Table* table : All()) table->Unload();
}

std::vector<std::string> Tables::Check() {
  std::vector<std::string> faults;
  for (const Table* table : All()) {
    TableCheck check(*table);
    // Must run before Faults is read: it asks for the rows, and a table that was not loaded yet
    // gets its loading faults only then.
    table->Check(check);
    faults.insert(faults.end(), table->Faults().begin(), table->Faults().end());
    faults.insert(faults.end(), check.faults.begin(), check.faults.end());
  }
  return faults;
}

void Table::Check(TableCheck& tableCheck) const {
  // Views are enough, since the names live in rows that the table keeps.
  std::set<std::string_view> names;
  for (TableRow* row : Rows()) {
    // insert reports false from the second occurrence on, so a name that stands there three times
    // gives two faults. Lookups by name would reach only the first of these rows.
    if (!names.insert(row->RowName()).second) tableCheck.Fault(*row, "name", "stands there twice");
    for (const Field& field : fields) {
      // Covers plain text and the kinds stored as text: TextKey, StatName, SpriteName and NameOf.
      // Link and Links are stored as other types, and their missing rows were already reported by
      // LinkRows.
      if (field.kind->type != typeid(std::string)) continue;
      const auto& text = *static_cast<const std::string*>(field.locate(*row));
      // An empty text refers to nothing, so it is no missing sprite or row.
      if (text.empty()) continue;
      if (field.kind->isSprite && !Sprites::Has(text))
        tableCheck.Fault(*row, field.name, "there is no sprite " + text);
      // Find loads the target table if need be, so checking one table can pull in others.
      if (field.kind->target && !field.kind->target().Find(text))
        tableCheck.Fault(*row, field.name, field.kind->target().Name() + " has no row " + text);
    }
    for (const auto& [field, read] : coded) {
      // The source of a coded field is the text field with "Str" behind its name: for `cost` it is
      // `costStr`. Get throws if there is no such field, and as this stands before the try, that
      // error leaves the check instead of becoming a fault.
      if (row->Get<std::string>(field + "Str").empty()) continue;
      try {
        // The value is dropped; what matters is whether working it out throws.
        read(*row);
      } catch (const std::logic_error& error) {
        tableCheck.faults.push_back(error.what());
      }
    }
  }
  // The table's own rules come last; for a class without CheckRows this does nothing.
  check(tableCheck);
}

// --- What checks have in common ---

void TableCheck::Fault(const TableRow& row, std::string_view field, std::string_view what) {
  faults.push_back(table.Place(row, field) + ": " + std::string(what));
}

// Checks that the names made of the prefix and a number count up from `first` without gaps. Rows
// whose name does not fit the pattern are passed over, and if none fits there is no fault.
void TableCheck::Numbered(std::string_view prefix, int first) {
  // The map sorts by number, so the rows may stand in any order, and 10 comes after 9 rather than
  // after 1 as it would by text.
  std::map<int, const TableRow*> numbers;
  for (const TableRow* row : table.Rows()) {
    const std::string_view name = row->RowName();
    int number;
    if (name.starts_with(prefix) && FromText(name.substr(prefix.size()), number))
      numbers[number] = row;
  }
  int expected = first;
  for (const auto& [number, row] : numbers) {
    if (number != expected)
      Fault(*row, "name", "there is no " + std::string(prefix) + std::to_string(expected));
    // Goes on from the number found, so a gap is reported once, by its first missing number. With
    // first 1 and the numbers 1, 2 and 5, the fault at 5 says that 3 is missing, and 6 is expected
    // next.
    expected = number + 1;
  }
}

// Sums the weights of each group and reports groups whose sum is not above zero. The group field
// must be stored as text and the weight field must exist as int or int64_t; Get throws for other
// types.
void TableCheck::Weights(std::string_view groupField, std::string_view weightField) {
  std::map<std::string, std::pair<const TableRow*, double>> totals;
  // Looked up once for its type, which decides how the weight is read from each row.
  const Table::Field* weight = table.FindField(weightField);
  for (const TableRow* row : table.Rows()) {
    auto& [first, total] = totals[row->Get<std::string>(groupField)];
    // A new entry starts with null and 0. The group's first row is remembered to give a fault of
    // the whole group a place.
    if (!first) first = row;
    const double own = weight->kind->type == typeid(int64_t) ? row->Get<int64_t>(weightField)
                                                             : row->Get<int>(weightField);
    if (own < 0) Fault(*row, weightField, "is less than nothing");
    // A negative weight is reported but still counts: -2 and 5 give one fault for the row and a
    // sum of 3, which passes, while 0 and 0 fail as a group.
    total += own;
  }
  for (const auto& [group, sum] : totals)
    if (sum.second <= 0)
      Fault(*sum.first, weightField, "nothing of group " + group + " can be drawn");
}

void TableCheck::NoCircles(
    std::string_view field,
    const std::function<std::vector<const TableRow*>(const TableRow&)>& next) {
  // None is not visited yet, Open lies on the path being followed, and Done has been followed to
  // its end. None has to be the first value, because marks[] creates missing entries as zero.
  enum class Mark { None, Open, Done };
  std::map<const TableRow*, Mark> marks;
  // The lambda takes itself as a parameter, since it can't refer to its own name while being
  // defined. The recursion goes as deep as the longest chain of rows.
  const auto visit = [&](auto& self, const TableRow& row) -> void {
    marks[&row] = Mark::Open;
    // `next` must not return null pointers, as each row it gives is dereferenced.
    for (const TableRow* other : next(row)) {
      // Meeting an Open row means that the path has come back to itself. For A to B to C to A, the
      // fault stands at C and names A; a row that leads to itself is caught as well. A Done row is
      // no circle, only a second way to the same place.
      if (marks[other] == Mark::Open)
        Fault(row, field, "leads round in a circle to " + other->RowName());
      else if (marks[other] == Mark::None)
        self(self, *other);
    }
    // Set only after everything behind the row was followed; any earlier, and a path that returns
    // to it would go unnoticed.
    marks[&row] = Mark::Done;
  };
  // Starts from every row not reached so far, because one start need not lead to all rows. The
  // marks ensure that each row is followed just once.
  for (const TableRow* row : table.Rows())
    if (marks[row] == Mark::None) visit(visit, *row);
}

// --- Rows for tests ---

TableRows::TableRows(std::string_view tableName, std::string_view csv)
    : table(*Tables::Find(tableName)) {
  // The name must belong to a registered table, since the result of Find is dereferenced without a
  // test.
  table.Define(csv);
}

// Drops the test rows, so the next read takes the table from its file again.
TableRows::~TableRows() { table.Unload(); }
