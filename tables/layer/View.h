#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/PerRun.h"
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
  // As they are now; the list stays as it is until the run ends, as its rows do.
  static const std::vector<RowPtr<V>>& Rows() { return Known().rows; }
  // In the first table that has a row of that name. The check of all content tells when a second
  // one has, for any view that is asked here.
  static RowPtr<V> Find(std::string_view name) {
    static_cast<void>(isChecked);
    const auto& rows = Known().byName;
    const auto found = rows.find(name);
    return found == rows.end() ? nullptr : found->second;
  }

 private:
  struct List {
    int generation;
    std::vector<RowPtr<V>> rows;
    std::unordered_map<std::string_view, RowPtr<V>> byName;
  };
  // Gathered again once rows have changed.
  static const List& Known() {
    if (!lists->empty() && lists->back()->generation == Table::Generation()) return *lists->back();
    auto list = std::make_unique<List>();
    for (Table* table : GetTables())
      for (const TableRow* row : table->Rows()) {
        const RowPtr<V> seen = dynamic_cast<const V*>(row);
        list->rows.push_back(seen);
        if (!row->RowName().empty()) list->byName.emplace(row->RowName(), seen);
      }
    list->generation = Table::Generation();
    lists->push_back(std::move(list));
    return *lists->back();
  }

  static void CheckNames(std::vector<std::string>& faults) {
    for (const RowPtr<V>& seen : Rows()) {
      const auto row = seen.template As<TableRow>(),
                 first = Find(seen->name()).template As<TableRow>();
      if (!first || &first->GetTable() == &row->GetTable()) continue;
      std::string fault = row->GetTable().Place(*row, "name") + ": " + first->GetTable().Name() +
                          " has one of this name too";
      // Views overlap.
      if (std::find(faults.begin(), faults.end(), fault) == faults.end())
        faults.push_back(std::move(fault));
    }
  }

  static inline const bool isChecked = Tables::AddCheck(&CheckNames);
  static inline PerRun<std::vector<std::unique_ptr<const List>>> lists;
};
