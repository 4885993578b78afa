#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tables/Table.h"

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

 private:
  friend class Table;
  static void Add(Table* table);
};

// What the checks of single tables have in common.
class TableCheck {
 public:
  explicit TableCheck(const Table& table) : table(table) {}

  const Table& GetTable() const { return table; }
  void Fault(const TableRow& row, std::string_view field, std::string_view what);
  // Rows named prefix1, prefix2 ... (or from 0 on) have no gaps.
  void Numbered(std::string_view prefix, int first = 1);
  // The weights of each group's rows add up to something; both are fields of the table.
  void Weights(std::string_view groupField, std::string_view weightField);
  // Going on from row to row never leads back; the field is where a fault is told.
  void NoCircles(std::string_view field,
                 const std::function<std::vector<const TableRow*>(const TableRow&)>& next);

  std::vector<std::string> faults;

 private:
  const Table& table;
};

// Rows from a text in place of a table's file, as long as it lives: for tests of rules.
class TableRows {
 public:
  TableRows(std::string_view tableName, std::string_view csv);
  ~TableRows();
  TableRows(const TableRows&) = delete;
  TableRows& operator=(const TableRows&) = delete;

 private:
  Table& table;
};
