#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "tables/TableValue.h"

// A table of content is a header that reads like its schema, and assets/tables/<name>.csv:
//
//   class DB_StageCommon : public Row<DB_StageCommon> {
//     TABLE(StageCommon)
//     FIELD(float, value)
//   };
//
//   const float limit = DB_StageCommon::GetEntity("NormalTypeLimitTime")->value();
//
// Types of fields: numbers, bool, std::string, enumerations, Color, SpritePtr, Template, vectors,
// Hashtable<int64_t>, and those of TableValue.h that point at other content. A table that has rules
// of its own says static void CheckRows(TableCheck&).

// Names a table, a field or a row for good, whatever its place in the files.
struct ContentId {
  uint64_t first = 0;
  uint64_t second = 0;
  static ContentId Of(std::string_view name);
  bool operator==(const ContentId&) const = default;
};

class Table;
class TableCheck;

class TableRow {
 public:
  virtual ~TableRow() = default;

  const std::string& RowName() const { return rowName; }
  // Its place in the table, from 0.
  int Position() const { return position; }
  ContentId Id() const { return ContentId::Of(rowName); }
  const Table& GetTable() const { return *table; }
  // In its file.
  int Line() const { return line; }
  // Whether one of its fields links to that row.
  bool LinksTo(const TableRow& other) const;

  // By the field's name, for those that know no row class. They throw an error that names field and
  // table when there is no such field or it holds another type.
  template <class T>
  const T& Get(std::string_view field) const {
    return *static_cast<const T*>(Find(field, typeid(T)));
  }
  template <class T>
  void Set(std::string_view field, T value) {
    *const_cast<T*>(&Get<T>(field)) = std::move(value);
  }

 private:
  friend class Table;
  const void* Find(std::string_view field, const std::type_info& type) const;

  std::string rowName;
  const Table* table = nullptr;
  int position = 0;
  int line = 0;
};

// The rows of one table. They are read from its file when first asked for.
class Table {
 public:
  struct Field {
    const char* name;
    const TableValueKind* kind;
    void* (*locate)(TableRow& row);
  };

  Table(const char* name, ContentId id, std::unique_ptr<TableRow> (*make)(),
        void (*check)(TableCheck&));

  const std::string& Name() const { return name; }
  ContentId Id() const { return id; }
  const std::vector<Field>& Fields() const { return fields; }
  // Null when there is none of that name.
  const Field* FindField(std::string_view fieldName) const;
  bool AddField(Field field);
  // A field that is worked out; `read` throws for a text that it can not be worked out from.
  bool AddCoded(const char* field, void (*read)(const TableRow& row));

  const std::vector<TableRow*>& Rows() const {
    if (state == State::Unloaded) Load();
    return rows;
  }
  // Null when there is none. Of rows that share a name, the first.
  TableRow* Find(std::string_view rowName) const;
  TableRow* Find(ContentId rowId) const;
  // Throws when the position is outside.
  TableRow& At(int position) const;
  TableRow& AddRow(std::string rowName);

  // Lets go of the rows: they are read anew when next asked for.
  void Unload();
  // What was wrong with the file when it was read: file, line, field and fault.
  const std::vector<std::string>& Faults() const { return faults; }
  void Check(TableCheck& check) const;
  std::string Place(const TableRow& row, std::string_view field) const;
  // A row without values, which tells what the table's rows are.
  const TableRow& Sample() const;
  // Changes whenever rows of any table come or go.
  static int Generation() { return generation; }

  // Rows from a text in place of the file, until Unload; as tests and patches bring them.
  void Define(std::string_view csv);

 private:
  enum class State { Unloaded, Loading, Loaded };

  void Load() const { const_cast<Table*>(this)->LoadFile(); }
  void LoadFile();
  void Fill(std::string_view csv);
  void LinkRows();
  bool LinksTo(const Table& other) const;
  TableRow& Append(std::string rowName, int line);
  void Fault(std::string text);

  std::string name;
  ContentId id;
  std::unique_ptr<TableRow> (*make)();
  void (*check)(TableCheck&);
  std::vector<Field> fields;
  std::vector<std::pair<std::string, void (*)(const TableRow& row)>> coded;
  State state = State::Unloaded;
  std::vector<TableRow*> rows;
  std::unordered_map<std::string_view, TableRow*> byName;
  // All rows ever made: handles to those of an earlier load stay good.
  std::vector<std::unique_ptr<TableRow>> owned;
  std::vector<std::string> faults;
  mutable std::unique_ptr<TableRow> sample;
  static inline int generation = 0;
};

// What every table class gets from its base.
template <class T>
class Row : public TableRow {
 public:
  using Self = T;
  using Filter = std::function<bool(const T&)>;
  using Order = std::function<bool(const T&, const T&)>;
  using List = std::vector<RowPtr<T>>;

  static Table& Meta() {
    static Table table(
        T::tableName, T::tableId, [] { return std::unique_ptr<TableRow>(new T); },
        [](TableCheck& check) {
          if constexpr (requires { T::CheckRows(check); }) T::CheckRows(check);
        });
    return table;
  }

  static int CountEntities() { return static_cast<int>(Meta().Rows().size()); }
  static RowPtr<T> GetEntity(std::string_view entityName) { return As(Meta().Find(entityName)); }
  static RowPtr<T> GetEntity(const char* entityName) {
    return GetEntity(std::string_view(entityName));
  }
  static RowPtr<T> GetEntity(int index) { return As(&Meta().At(index)); }
  static RowPtr<T> GetEntity(ContentId id) { return As(Meta().Find(id)); }

  // The first that the filter accepts; the very first without one.
  static RowPtr<T> FindEntity(const Filter& filter = nullptr) {
    for (const TableRow* row : Meta().Rows())
      if (!filter || filter(*As(row))) return As(row);
    return nullptr;
  }
  // In the table's order unless another is given, which leaves equals in it.
  static List FindEntities(const Filter& filter = nullptr, const Order& order = nullptr) {
    List found;
    FindEntities(filter, found, order);
    return found;
  }
  static List& FindEntities(const Filter& filter, List& result, const Order& order = nullptr) {
    result.clear();
    for (const TableRow* row : Meta().Rows())
      if (!filter || filter(*As(row))) result.push_back(As(row));
    if (order)
      std::stable_sort(result.begin(), result.end(),
                       [&](const RowPtr<T>& a, const RowPtr<T>& b) { return order(*a, *b); });
    return result;
  }
  static void ForEachEntity(const std::function<void(const T&)>& action,
                            const Filter& filter = nullptr, const Order& order = nullptr) {
    for (const RowPtr<T>& row : FindEntities(filter, order)) action(*row);
  }

 private:
  static const T* As(const TableRow* row) { return static_cast<const T*>(row); }
};

// The id is a hash of the name, unless one is given.
#define TABLE(Name, ...)                                                                         \
 public:                                                                                         \
  static constexpr const char* tableName = #Name;                                                \
  static inline const ContentId tableId = TableIdOf(#Name __VA_OPT__(, ContentId{__VA_ARGS__})); \
  const std::string& name() const { return RowName(); }

#define FIELD(Type, field)                                                                     \
 private:                                                                                      \
  TableField<Type>::Stored field##Value{};                                                     \
  static void* Locate_##field(TableRow& row) { return &static_cast<Self&>(row).field##Value; } \
  static inline const bool isField_##field =                                                   \
      Meta().AddField({#field, &TableValueKind::Of<Type>(), &Locate_##field});                 \
                                                                                               \
 public:                                                                                       \
  TableField<Type>::Read field() const { return TableField<Type>::Get(field##Value); }

// A value that Reader works out from the row's text field of the same name with "Str" behind it.
#define CODED(Reader, field)                                                                   \
 private:                                                                                      \
  static inline const bool isCoded_##field = Meta().AddCoded(#field, [](const TableRow& row) { \
    Reader::Get({row, #field});                                                                \
  });                                                                                          \
                                                                                               \
 public:                                                                                       \
  auto field() const { return Reader::Get({*this, #field}); }

inline ContentId TableIdOf(std::string_view name) { return ContentId::Of(name); }
inline ContentId TableIdOf(std::string_view, ContentId id) { return id; }
