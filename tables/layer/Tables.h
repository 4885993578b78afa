#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "tables/layer/Table.h"

// All tables of the game.
class Tables {
 public:
  // In a fixed order, which decides where views look first.
  static const std::vector<Table*>& All();
  // Null when there is none.
  static Table* Find(std::string_view name);
  static Table* Find(ContentId id);

  // Lets go of all rows, to read them anew.
  static void Unload();
  // Reads all content and gives every fault in it with its file, line and field.
  static std::vector<std::string> Check();

  // Has Check also look at what concerns several tables.
  static bool AddCheck(void (*check)(std::vector<std::string>& faults));
  // The build adds every tables/DB_*.h; tests add tables of their own for a while.
  static void Add(Table& table, const Table::RowClass& rowClass);
  static void Remove(Table& table);
};

// A table as the value of a field is its name.
bool FromText(std::string_view text, const Table*& table);

// What the checks of single tables have in common.
class TableCheck {
 public:
  explicit TableCheck(const Table& table) : table(table) {}

  const Table& GetTable() const { return table; }
  void Fault(const TableRow& row, std::string_view field, std::string_view what);
  // Rows that the code asks for by these names are there.
  // (What it asks for with Row::Need, the check knows by itself.)
  void Needs(std::initializer_list<std::string_view> names);
  // These numbers are more than 0, whatever a row says: the code divides by them, or waits for
  // them.
  void AboveZero(std::initializer_list<std::string_view> fields);
  // The field's text is the name of a data asset of that class, in every row.
  void Assets(std::string_view field, std::string_view className);
  // Rows named prefix1, prefix2 ... (or from another number on) stand in order, without gaps.
  void Numbered(std::string_view prefix, int first = 1);
  // The weights of each group's rows add up to something that the draw can count; both are fields
  // of the table.
  void Weights(std::string_view groupField, std::string_view weightField);
  // Going on from row to row never leads back; the field is where a fault is told.
  void NoCircles(std::string_view field,
                 const std::function<std::vector<const TableRow*>(const TableRow&)>& next);

  std::vector<std::string> faults;

 private:
  const Table& table;
};

// Rows from a text in place of a table's file, as long as it lives: for tests of rules. Only the
// columns that matter need be there.
template <class T>
class TableRows {
 public:
  explicit TableRows(std::string_view csv) { T::Meta().Define(csv); }
  ~TableRows() { T::Meta().Unload(); }
  TableRows(const TableRows&) = delete;
  TableRows& operator=(const TableRows&) = delete;
};
