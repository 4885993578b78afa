/*
 * Tells the table layer how a field of each type is read from a cell, linked, checked and
 * compared. TableValueKind is a set of function pointers, and the DescribeValue that matches a
 * type fills in those that apply. NewField, run as a field's initializer, hands this description
 * and the field's offset to the table that is learning. Table then works on its rows through void
 * pointers: read for the cells, link once the rows are there, and check on the names last.
 */
#pragma once

#include <stdexcept>
#include <typeinfo>

#include "engine/core/Failure.h"
#include "engine/core/TextValue.h"
#include "tables/common/DB_DataResource.h"
#include "tables/common/DB_DataStatus.h"
#include "tables/common/DB_Localization.h"
#include "tables/layer/View.h"

// What the table layer can do with a field of some type.
struct TableValueKind {
  const std::type_info& type;
  // False for a cell that holds no such value. None for a field without a column.
  bool (*read)(std::string_view cell, void* value) = nullptr;
  // For links to rows of another table: which one, how they are found once all tables are there,
  // and whether a row is among them.
  const Table& (*target)() = nullptr;
  void (*link)(void* value, const TableRow& row) = nullptr;
  bool (*linksTo)(const void* value, const TableRow& row) = nullptr;
  // Tells of each name in it that nothing bears.
  void (*check)(const void* value, const std::function<void(std::string)>& fault) = nullptr;

  template <class T>
  static const TableValueKind& Of();
};

template <class Amount>
bool FromText(std::string_view cell, Hashtable<Amount>& value) {
  // Filled apart from value, which keeps what it had when a later piece is refused.
  Hashtable<Amount> parsed;
  for (const auto piece : SplitList(cell)) {
    // The last colon divides, so a key may hold colons itself: a:b:5 gives 5 for a:b.
    const auto colon = piece.rfind(':');
    Amount amount;
    if (colon == std::string_view::npos || !FromText(Trim(piece.substr(colon + 1)), amount))
      return false;
    const auto key = Trim(piece.substr(0, colon));
    if (key.empty() || parsed.Contains(key)) return false;
    parsed[key] = amount;
  }
  value = std::move(parsed);
  return true;
}

// What is wrong with a name of other content; empty when nothing is.
template <class Target>
std::string NameFault(const std::string& name) {
  // A header with such a field needs only a forward declaration of Target. Here the type must be
  // complete, because its Meta or its view is used.
  static_assert(sizeof(Target) > 0, "the header of the table that it names is missing here");
  bool isThere;
  if constexpr (requires { Target::Meta(); })
    isThere = Target::Meta().Find(name);
  else
    isThere = static_cast<bool>(View<Target>::Find(name));
  if (isThere || name.empty()) return {};
  // Files go without the DB_ of their classes.
  const std::string type = TypeName(typeid(Target));
  return type.substr(type.find("DB_") + 3) + " has no row " + name;
}

template <class T>
struct DescribeValue {
  static_assert(TextValue<T>, "no cell can hold a value of this type");
  static void In(TableValueKind& kind) {
    kind.read = [](std::string_view cell, void* value) {
      // The cast has to name the type that TableField stores for the field, for the pointer comes
      // without one.
      T& target = *static_cast<T*>(value);
      // An empty cell is 0, none, no text.
      if (cell.empty()) return target = T(), true;
      return FromText(cell, target);
    };
  }
};

template <class Target>
struct DescribeValue<NameOf<Target>> {
  static void In(TableValueKind& kind) {
    DescribeValue<std::string>::In(kind);
    kind.check = [](const void* value, const std::function<void(std::string)>& fault) {
      fault(NameFault<Target>(*static_cast<const std::string*>(value)));
    };
  }
};
template <class Target>
struct DescribeValue<NamesOf<Target>> {
  static void In(TableValueKind& kind) {
    DescribeValue<std::vector<std::string>>::In(kind);
    kind.check = [](const void* value, const std::function<void(std::string)>& fault) {
      for (const auto& name : *static_cast<const std::vector<std::string>*>(value))
        fault(NameFault<Target>(name));
    };
  }
};
template <class Target, class Amount>
struct DescribeValue<AmountsOf<Target, Amount>> {
  static void In(TableValueKind& kind) {
    DescribeValue<Hashtable<Amount>>::In(kind);
    kind.check = [](const void* value, const std::function<void(std::string)>& fault) {
      for (const auto& [name, amount] : *static_cast<const Hashtable<Amount>*>(value))
        fault(NameFault<Target>(name));
    };
  }
};

template <>
struct DescribeValue<SpritePtr> {
  static void In(TableValueKind& kind) {
    DescribeValue<std::string>::In(kind);
    kind.check = [](const void* value, const std::function<void(std::string)>& fault) {
      const auto& name = *static_cast<const std::string*>(value);
      fault(name.empty() || Sprites::Has(name) ? "" : "there is no sprite " + name);
    };
  }
};

template <class Target>
struct DescribeValue<Link<Target>> {
  static void In(TableValueKind& kind) {
    kind.target = []() -> const Table& { return Target::Meta(); };
    kind.read = [](std::string_view cell, void* value) {
      *static_cast<Link<Target>*>(value) = {std::string(Trim(cell)), nullptr};
      // No cell is refused here. A name without a row leaves the link null and shows up in check.
      return true;
    };
    kind.link = [](void* value, const TableRow&) {
      auto& link = *static_cast<Link<Target>*>(value);
      // Runs again when the target's rows are replaced: the name stays, and the pointer is found
      // anew from it. An empty name finds nothing, since unnamed rows are not in the table's
      // index.
      link.row = Target::GetEntity(link.name).Get();
    };
    kind.check = [](const void* value, const std::function<void(std::string)>& fault) {
      fault(NameFault<Target>(static_cast<const Link<Target>*>(value)->name));
    };
    kind.linksTo = [](const void* value, const TableRow& row) {
      // Compares addresses, so it is false until link has run, and also for a row of an earlier
      // load with the same name.
      return static_cast<const Link<Target>*>(value)->row == &row;
    };
  }
};

template <class Target>
struct DescribeValue<Links<Target>> {
  static void In(TableValueKind& kind) {
    kind.target = []() -> const Table& { return Target::Meta(); };
    kind.read = [](std::string_view cell, void* value) {
      auto& links = *static_cast<Links<Target>*>(value);
      links = {};
      for (const auto name : SplitList(cell)) links.names.emplace_back(name);
      return true;
    };
    kind.link = [](void* value, const TableRow&) {
      auto& links = *static_cast<Links<Target>*>(value);
      links.rows.clear();
      // Names without a row are left out, so rows can be shorter than names: of A, B and C with B
      // missing, names keeps three and rows two.
      for (const auto& name : links.names)
        if (const auto row = Target::GetEntity(name)) links.rows.push_back(row);
    };
    kind.check = [](const void* value, const std::function<void(std::string)>& fault) {
      for (const auto& name : static_cast<const Links<Target>*>(value)->names)
        fault(NameFault<Target>(name));
    };
    kind.linksTo = [](const void* value, const TableRow& row) {
      const auto& rows = static_cast<const Links<Target>*>(value)->rows;
      return std::any_of(rows.begin(), rows.end(),
                         [&](const auto& linked) { return linked.Get() == &row; });
    };
  }
};

template <class Target>
struct DescribeValue<Owned<Target>> {
  // Sets no read and no linksTo: the list has no column, and by their absence Table::AddRow tells
  // an owner's list from a link.
  static void In(TableValueKind& kind) {
    kind.target = []() -> const Table& { return Target::Meta(); };
    kind.link = [](void* value, const TableRow& owner) {
      auto& owned = *static_cast<Owned<Target>*>(value);
      owned.rows.clear();
      // Walks the whole other table for each owner, so 100 owners and 1000 rows make 100000 calls
      // of LinksTo. Those rows need their own links first, which is why Table::Fill may link
      // twice.
      for (const TableRow* row : Target::Meta().Rows())
        if (row->LinksTo(owner)) owned.rows.push_back(static_cast<const Target*>(row));
    };
  }
};

template <class T>
const TableValueKind& TableValueKind::Of() {
  // One for each type and for the whole run, as the tables keep pointers to it.
  static const TableValueKind kind = [] {
    TableValueKind kind{typeid(typename TableField<T>::Stored)};
    DescribeValue<T>::In(kind);
    return kind;
  }();
  return kind;
}

template <class Type>
typename TableField<Type>::Stored TableRow::NewField(TableRow* row, const char* name,
                                                     void* place) noexcept {
  // Only the sample row is made while learning is set; for others this just returns a fresh value.
  // The offset counts from the TableRow part, which is what Field::Locate adds it to.
  if (Table* table = Table::learning)
    table->fields.push_back({name, &TableValueKind::Of<Type>(),
                             static_cast<char*>(place) - reinterpret_cast<char*>(row)});
  return {};
}

template <class Reader>
TableRow::CodedMark TableRow::NewCoded(const char* name) noexcept {
  if (Table* table = Table::learning)
    table->coded.emplace_back(name, [](const TableRow& row, const char* field) {
      // The value is dropped: the call is there to let the reader throw for a text it cannot read.
      Reader::Get({row, field});
    });
  return {};
}

// Makes a table known. The build does it for all of the game's.
template <class T>
void AddTable() {
  Tables::Add(T::Meta(), {[] { return std::unique_ptr<TableRow>(new T); },
                          [](TableCheck& check) {
                            // A class without CheckRows gets a check that does nothing.
                            if constexpr (requires { T::CheckRows(check); }) T::CheckRows(check);
                          }});
}
