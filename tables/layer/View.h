#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "tables/layer/Tables.h"

// A view is an interface that several tables implement with fields of the same names:
//
//   class DB_QuestView : public TableView {
//     VIEW_FIELD(TextKey, titleLocalizationKey)
//   };
//   class DB_QuestMain : public Row<DB_QuestMain>, public DB_QuestView { ... };
class TableView {
 public:
  virtual ~TableView() = default;
  virtual const std::string& name() const = 0;
};

#define VIEW_FIELD(Type, field) \
 public:                        \
  virtual TableField<Type>::Read field() const = 0;

#define VIEW_CODED(Reader, field) \
 public:                          \
  virtual CodedValue<Reader> field() const = 0;

// All rows of all tables that implement the view, in the order of Tables::All().
template <class V>
class View {
 public:
  static std::vector<Table*> GetTables() {
    std::vector<Table*> tables;
    for (Table* table : Tables::All())
      if (dynamic_cast<const V*>(&table->Sample())) tables.push_back(table);
    return tables;
  }
  static const std::vector<RowPtr<V>>& Rows() { return Known().rows; }
  // In the first table that has a row of that name.
  static RowPtr<V> Find(std::string_view name) {
    const auto& rows = Known().byName;
    const auto found = rows.find(name);
    return found == rows.end() ? nullptr : found->second;
  }

 private:
  struct Cache {
    int generation = -1;
    std::vector<RowPtr<V>> rows;
    std::unordered_map<std::string_view, RowPtr<V>> byName;
  };
  // Gathered again once any table was loaded anew.
  static const Cache& Known() {
    static Cache cache;
    if (cache.generation == Table::Generation()) return cache;
    std::vector<RowPtr<V>> rows;
    for (Table* table : GetTables())
      for (const TableRow* row : table->Rows()) rows.push_back(dynamic_cast<const V*>(row));
    cache = {Table::Generation(), std::move(rows), {}};
    for (const RowPtr<V>& row : cache.rows)
      if (!row->name().empty()) cache.byName.emplace(row->name(), row);
    return cache;
  }
};
