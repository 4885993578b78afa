#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "tables/layer/TableValue.h"

// A table of content is a header that reads like its schema, and assets/tables/<name>.csv:
//
//   class DB_StageCommon : public Row<DB_StageCommon> {
//     TABLE(StageCommon)
//     FIELD(float, value)
//   };
//
//   const float limit = DB_StageCommon::Need<"NormalTypeLimitTime">().value();
//
// Types of fields: numbers, bool, std::string, enumerations, Color, SpritePtr, Template, vectors,
// Hashtable<int64_t>, and those of TableValue.h that point at other content, for which a forward
// declaration of the other table will do. A table that has rules of its own says
// static void CheckRows(TableCheck&). Tables with the same fields share them in a template:
//
//   template <class T>
//   class DungeonLevels : public Row<T>, public DB_DungeonView { FIELD(int64_t, level) ... };
//
//   class DB_DungeonRuby : public DungeonLevels<DB_DungeonRuby> { TABLE(DungeonRuby) };

// Names a table, a field or a row for good, whatever its place in the files.
struct ContentId {
  uint64_t first = 0;
  uint64_t second = 0;
  // FNV-1a, from two starting points: the same on every machine and for good.
  static constexpr ContentId Of(std::string_view name) {
    ContentId id{0xcbf29ce484222325, 0x84222325cbf29ce4};
    for (const char letter : name)
      for (uint64_t* half : {&id.first, &id.second})
        *half = (*half ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    return id;
  }
  bool operator==(const ContentId&) const = default;
};

// The name of a row, written between < and >.
template <size_t size>
struct NeededName {
  constexpr NeededName(const char (&given)[size]) { std::copy_n(given, size, text); }
  char text[size];
};

class Table;
class TableCheck;
struct TableValueKind;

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
  // Whether one of its fields links to that row; with a name, whether that field does.
  bool LinksTo(const TableRow& other, std::string_view fieldName = {}) const;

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

 protected:
  // The fresh value of a field. On its way the first row made of a class tells the table what
  // fields there are. Only tables/layer/TableKind.h knows how: no reader of tables has to compile
  // it.
  template <class Type>
  static typename TableField<Type>::Stored NewField(TableRow* row, const char* name,
                                                    void* place) noexcept;
  struct CodedMark {};
  template <class Reader>
  static CodedMark NewCoded(const char* name) noexcept;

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
    // From the start of the row.
    ptrdiff_t offset;
    void* Locate(const TableRow& row) const {
      return const_cast<char*>(reinterpret_cast<const char*>(&row)) + offset;
    }
  };
  // What its row class can do for it.
  struct RowClass {
    std::unique_ptr<TableRow> (*make)();
    void (*check)(TableCheck& check);
  };

  Table(std::string_view name, ContentId id) : name(name), id(id) {}
  // The table of that name, made when first asked for.
  static Table& Named(std::string_view name, ContentId id);

  const std::string& Name() const { return name; }
  ContentId Id() const { return id; }
  const std::vector<Field>& Fields() const { return fields; }
  // Null when there is none of that name.
  const Field* FindField(std::string_view fieldName) const;

  const std::vector<TableRow*>& Rows() const {
    if (state < State::Loading) Load();
    return rows;
  }
  // Null when there is none. Of rows that share a name, the first.
  TableRow* Find(std::string_view rowName) const;
  TableRow* Find(ContentId rowId) const;
  // Throws when there is none.
  TableRow& Need(std::string_view rowName) const;
  // The check will tell when there is no such row.
  bool Expect(std::string_view rowName) { return expected.push_back(rowName), true; }
  // Throws when the position is outside.
  TableRow& At(int position) const;
  // Rows that are added stay until the table is read anew. That of a nested table belongs to its
  // owner at once.
  TableRow& AddRow(std::string rowName);
  TableRow& AddRow(TableRow& owner, std::string rowName);

  // Lets go of the rows: they are read anew when next asked for.
  void Unload();
  // What was wrong with the file when it was read: file, line, field and fault.
  const std::vector<std::string>& Faults() const { return faults; }
  bool IsTorn(const TableRow& row) const;
  void Check(TableCheck& check) const;
  std::string Place(const TableRow& row, std::string_view field) const;
  // A row without values, which tells what the table's rows are.
  const TableRow& Sample() const { return *sample; }
  // Changes whenever rows come or go that somebody may have seen.
  static int Generation() { return generation; }

  // Leaves equals as they stand.
  static void Sort(std::vector<const TableRow*>& rows,
                   const std::function<bool(const TableRow&, const TableRow&)>& isBefore);

  // Rows from a text in place of the file, until Unload. Columns may be left out.
  void Define(std::string_view csv);

 private:
  friend class TableRow;
  friend class Tables;
  // Unlinked are those whose links lead to rows that are gone.
  enum class State { Unloaded, Unlinked, Loading, Loaded };

  void Learn(const RowClass& rowClass);

  void Load() const { const_cast<Table*>(this)->LoadFile(); }
  void LoadFile();
  void Fill(std::string_view csv, bool isWhole);
  void LinkRows();
  void UnlinkOthers();
  void TellBadLinks() const;
  bool LinksTo(const Table& other) const;
  bool IsRead() const { return state == State::Unlinked || state == State::Loaded; }
  TableRow& Append(std::string rowName, int line);
  void Fault(std::string text);

  std::string name;
  ContentId id;
  RowClass rowClass{};
  std::vector<Field> fields;
  // Fields that are worked out; the readers throw for a text that does not do.
  std::vector<std::pair<const char*, void (*)(const TableRow& row, const char* field)>> coded;
  std::vector<std::string_view> expected;
  State state = State::Unloaded;
  std::vector<TableRow*> rows;
  std::unordered_map<std::string_view, TableRow*> byName;
  std::vector<std::unique_ptr<TableRow>> owned;
  std::vector<std::string> faults;
  // Lines whose cells cannot be told apart. All else that may seem wrong there comes from that.
  std::vector<int> tornLines;
  std::unique_ptr<TableRow> sample;
  static inline int generation = 0;
  // While its first row is made.
  static inline Table* learning = nullptr;
};

// What every table class gets from its base.
template <class T>
class Row : public TableRow {
 public:
  using Filter = std::function<bool(const T&)>;
  using Order = std::function<bool(const T&, const T&)>;
  using List = std::vector<RowPtr<T>>;

  static Table& Meta() {
    static Table& table = Table::Named(T::tableName, T::tableId);
    return table;
  }

  static int CountEntities() { return static_cast<int>(Meta().Rows().size()); }
  static RowPtr<T> GetEntity(std::string_view entityName) { return As(Meta().Find(entityName)); }
  static RowPtr<T> GetEntity(const char* entityName) {
    return GetEntity(std::string_view(entityName));
  }
  static RowPtr<T> GetEntity(int index) { return As(&Meta().At(index)); }
  static RowPtr<T> GetEntity(ContentId id) { return As(Meta().Find(id)); }

  // One that the code cannot do without. Asking for it here is enough: the check of all content
  // tells when it is missing.
  template <NeededName rowName>
  static const T& Need() {
    static_cast<void>(isExpected<rowName>);
    return *As(&Meta().Need(rowName.text));
  }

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
    std::vector<const TableRow*> rows;
    for (const TableRow* row : Meta().Rows())
      if (!filter || filter(*As(row))) rows.push_back(row);
    if (order)
      Table::Sort(rows,
                  [&](const TableRow& a, const TableRow& b) { return order(*As(&a), *As(&b)); });
    result.clear();
    for (const TableRow* row : rows) result.push_back(As(row));
    return result;
  }
  static void ForEachEntity(const std::function<void(const T&)>& action,
                            const Filter& filter = nullptr, const Order& order = nullptr) {
    for (const RowPtr<T>& row : FindEntities(filter, order)) action(*row);
  }

  // As Table::AddRow. Its fields are empty: Set fills them.
  static T& NewEntity(std::string rowName = {}) {
    return static_cast<T&>(Meta().AddRow(std::move(rowName)));
  }
  static T& NewEntity(TableRow& owner, std::string rowName = {}) {
    return static_cast<T&>(Meta().AddRow(owner, std::move(rowName)));
  }

 protected:
  // The rows of another table that link to this one by that field; none instead of an empty list.
  template <class Source>
  std::optional<std::vector<RowPtr<Source>>> RowsLinkingHere(std::string_view fieldName) const {
    auto rows =
        Source::FindEntities([&](const TableRow& row) { return row.LinksTo(*this, fieldName); });
    if (rows.empty()) return std::nullopt;
    return rows;
  }

 private:
  template <NeededName rowName>
  static inline const bool isExpected = Meta().Expect(rowName.text);

  static const T* As(const TableRow* row) { return static_cast<const T*>(row); }
};

// The id is a hash of the name, unless one is given.
#define TABLE(Name, ...)                                                                      \
 public:                                                                                      \
  static constexpr const char* tableName = #Name;                                             \
  static constexpr ContentId tableId = TableIdOf(#Name __VA_OPT__(, ContentId{__VA_ARGS__})); \
  const std::string& name() const { return this->RowName(); }

#define FIELD(Type, field)                                                                         \
 private:                                                                                          \
  TableField<Type>::Stored field##Stored = TableRow::NewField<Type>(this, #field, &field##Stored); \
                                                                                                   \
 public:                                                                                           \
  TableField<Type>::Read field() const { return TableField<Type>::Get(field##Stored); }

// A value that Reader works out from the row's text field of the same name with "Str" behind it.
#define CODED(Reader, field)                                                                   \
 private:                                                                                      \
  [[no_unique_address]] TableRow::CodedMark field##Coded = TableRow::NewCoded<Reader>(#field); \
                                                                                               \
 public:                                                                                       \
  CodedValue<Reader> field() const { return Reader::Get({*this, #field}); }

template <class Reader>
using CodedValue = decltype(Reader::Get({std::declval<const TableRow&>(), ""}));

constexpr ContentId TableIdOf(std::string_view name) { return ContentId::Of(name); }
constexpr ContentId TableIdOf(std::string_view, ContentId id) { return id; }
