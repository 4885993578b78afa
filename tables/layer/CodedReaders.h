#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/system/BigInteger.h"
#include "tables/layer/Table.h"

namespace Tandrel {

// A coded field being read: its value is worked out from the row's text field of the same name with
// "Str" behind it.
struct CodedField {
  const TableRow& row;
  const char* name;

  const std::string& Text() const { return row.Get<std::string>(std::string(name) + "Str"); }
};

// So much of an item.
struct ItemBind {
  std::string identifier;
  int64_t count = 0;

  // From "Gold:500"; throws for a text without a colon or with a count that is none.
  static ItemBind SetByString(std::string_view text);
  // "Gold : 500"
  std::string ToString() const;
};

// The readers throw for a text that does not hold what they read.
struct BigNumber {
  static BigInteger Get(const CodedField& field);
};
struct ItemBundle {
  static ItemBind Get(const CodedField& field);
};
struct ItemBundleList {
  static std::vector<ItemBind> Get(const CodedField& field);
};

}  // namespace Tandrel
