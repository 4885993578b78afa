#pragma once

#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"
#include "tables/layer/RowPtr.h"

class DB_DataResource;
class DB_DataStatus;
class DB_Localization;

// Names to amounts, written "Gold:100, Ruby:5"; they keep the order of the cell.
template <class Amount>
using Hashtable = OrderedMap<Amount>;

// Names of other content. Readers get plain texts, lists of texts and hashtables; the check of all
// content sees to it that the rows exist. Target is a table or a view.
template <class Target>
struct NameOf {};
template <class Target>
struct NamesOf {};
template <class Target, class Amount = int64_t>
struct AmountsOf {};

using TextKey = NameOf<DB_Localization>;
using StatName = NameOf<DB_DataStatus>;
using StatValues = AmountsOf<DB_DataStatus, double>;
// Sprites that tables name are those of DataResource.csv: nothing else is looked up.
using SpriteName = NameOf<DB_DataResource>;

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

// How a field of the type is kept and handed out.
template <class T>
struct TableField {
  using Stored = T;
  using Read = std::conditional_t<std::is_scalar_v<T>, T, const T&>;
  static Read Get(const Stored& value) { return value; }
};

template <class Target>
struct TableField<NameOf<Target>> : TableField<std::string> {};
template <class Target>
struct TableField<NamesOf<Target>> : TableField<std::vector<std::string>> {};
template <class Target, class Amount>
struct TableField<AmountsOf<Target, Amount>> : TableField<Hashtable<Amount>> {};

template <class Target>
struct TableField<Link<Target>> {
  using Stored = Link<Target>;
  using Read = RowPtr<Target>;
  static Read Get(const Stored& value) { return value.row; }
};

// Hands out none instead of an empty list.
template <class Target, class List>
struct TableListField {
  using Stored = List;
  using Read = const std::vector<RowPtr<Target>>*;
  static Read Get(const Stored& value) { return value.rows.empty() ? nullptr : &value.rows; }
};
template <class Target>
struct TableField<Links<Target>> : TableListField<Target, Links<Target>> {};
template <class Target>
struct TableField<Owned<Target>> : TableListField<Target, Owned<Target>> {};
