#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/TextValue.h"
#include "tables/RowPtr.h"

class Table;
class TableRow;

// Names to amounts, written "Gold:100, Ruby:5"; they keep the order of the cell.
template <class Amount>
using Hashtable = OrderedMap<Amount>;

// Texts with a meaning, which the check of all content looks after; readers get them as plain
// texts.
struct TextKey {};     // names a row of DB_Localization
struct SpriteName {};  // names a sprite
struct StatName {};    // names a row of DB_DataStatus
template <class Target>
struct NameOf {};  // names a row of another table

// A row of another table, written as its name: Link<DB_DataStatus>. Links are several.
template <class Target>
struct Link {
  std::string name;
  const Target* row = nullptr;
};
template <class Target>
struct Links {
  std::vector<std::string> names;
  std::vector<RowPtr<Target>> rows;
};
// The rows of a nested table that link to this one, in their order. It has no column.
template <class Target>
struct Owned {
  std::vector<RowPtr<Target>> rows;
};

// What the table layer can do with a field of some type.
struct TableValueKind {
  const std::type_info& type;
  // False for a cell that holds no such value. None for a field without a column.
  bool (*read)(std::string_view cell, void* value) = nullptr;
  // Finds the linked rows when those of all tables are there; false when one is missing.
  bool (*link)(void* value, const TableRow& row) = nullptr;
  // The table in which the text must name a row, or which the field links to.
  const Table& (*target)() = nullptr;
  // The rows it links to.
  void (*linked)(const void* value, std::vector<const TableRow*>& rows) = nullptr;
  bool isSprite = false;

  template <class T>
  static const TableValueKind& Of();
};

template <class Amount>
bool FromText(std::string_view cell, Hashtable<Amount>& value) {
  Hashtable<Amount> parsed;
  for (const auto piece : SplitList(cell)) {
    const auto colon = piece.rfind(':');
    Amount amount;
    if (colon == std::string_view::npos || !FromText(piece.substr(colon + 1), amount)) return false;
    const auto key = Trim(piece.substr(0, colon));
    if (key.empty() || parsed.Contains(key)) return false;
    parsed[key] = amount;
  }
  value = std::move(parsed);
  return true;
}

const Table& TextTable();
const Table& StatTable();

// How a field of the type is kept and handed out.
template <class T>
struct TableField {
  using Stored = T;
  using Read = std::conditional_t<std::is_scalar_v<T>, T, const T&>;
  static Read Get(const Stored& value) { return value; }
  static void Describe(TableValueKind& kind) {
    kind.read = [](std::string_view cell, void* value) {
      T& target = *static_cast<T*>(value);
      // An empty cell is 0, none, no text.
      if (cell.empty()) return target = T(), true;
      return FromText(cell, target);
    };
  }
};

struct TextField : TableField<std::string> {};

template <>
struct TableField<TextKey> : TextField {
  static void Describe(TableValueKind& kind) {
    TextField::Describe(kind);
    kind.target = TextTable;
  }
};
template <>
struct TableField<StatName> : TextField {
  static void Describe(TableValueKind& kind) {
    TextField::Describe(kind);
    kind.target = StatTable;
  }
};
template <>
struct TableField<SpriteName> : TextField {
  static void Describe(TableValueKind& kind) {
    TextField::Describe(kind);
    kind.isSprite = true;
  }
};
template <class Target>
struct TableField<NameOf<Target>> : TextField {
  static void Describe(TableValueKind& kind) {
    TextField::Describe(kind);
    kind.target = []() -> const Table& { return Target::Meta(); };
  }
};

template <class Target>
struct TableField<Link<Target>> {
  using Stored = Link<Target>;
  using Read = RowPtr<Target>;
  static Read Get(const Stored& value) { return value.row; }
  static void Describe(TableValueKind& kind) {
    kind.target = []() -> const Table& { return Target::Meta(); };
    kind.read = [](std::string_view cell, void* value) {
      *static_cast<Stored*>(value) = {std::string(Trim(cell)), nullptr};
      return true;
    };
    kind.link = [](void* value, const TableRow&) {
      auto& link = *static_cast<Stored*>(value);
      link.row = Target::GetEntity(link.name).Get();
      return link.row || link.name.empty();
    };
    kind.linked = [](const void* value, std::vector<const TableRow*>& rows) {
      if (const auto* row = static_cast<const Stored*>(value)->row) rows.push_back(row);
    };
  }
};

// Hands out none instead of an empty list.
template <class Target, class List>
struct ListField {
  using Stored = List;
  using Read = const std::vector<RowPtr<Target>>*;
  static Read Get(const Stored& value) { return value.rows.empty() ? nullptr : &value.rows; }
  static void Describe(TableValueKind& kind) {
    kind.target = []() -> const Table& { return Target::Meta(); };
    kind.linked = [](const void* value, std::vector<const TableRow*>& rows) {
      for (const auto& row : static_cast<const Stored*>(value)->rows) rows.push_back(row.Get());
    };
  }
};

template <class Target>
struct TableField<Links<Target>> : ListField<Target, Links<Target>> {
  static void Describe(TableValueKind& kind) {
    ListField<Target, Links<Target>>::Describe(kind);
    kind.read = [](std::string_view cell, void* value) {
      auto& links = *static_cast<Links<Target>*>(value);
      links = {};
      for (const auto name : SplitList(cell)) links.names.emplace_back(name);
      return true;
    };
    kind.link = [](void* value, const TableRow&) {
      auto& links = *static_cast<Links<Target>*>(value);
      links.rows.clear();
      for (const auto& name : links.names)
        if (const auto row = Target::GetEntity(name)) links.rows.push_back(row);
      return links.rows.size() == links.names.size();
    };
  }
};

template <class Target>
struct TableField<Owned<Target>> : ListField<Target, Owned<Target>> {
  static void Describe(TableValueKind& kind) {
    ListField<Target, Owned<Target>>::Describe(kind);
    kind.link = [](void* value, const TableRow& owner) {
      auto& owned = *static_cast<Owned<Target>*>(value);
      owned.rows.clear();
      Target::ForEachEntity([&](const Target& row) {
        if (row.LinksTo(owner)) owned.rows.push_back(&row);
      });
      return true;
    };
  }
};

template <class T>
const TableValueKind& TableValueKind::Of() {
  static const TableValueKind kind = [] {
    TableValueKind kind{typeid(typename TableField<T>::Stored)};
    TableField<T>::Describe(kind);
    return kind;
  }();
  return kind;
}
