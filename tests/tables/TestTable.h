#pragma once

#include "tables/layer/TableKind.h"

// A table that only a test knows, for as long as it lives, with its rows.
template <class T>
class TestTable {
 public:
  explicit TestTable(std::string_view csv) {
    AddTable<T>();
    T::Meta().Define(csv);
  }
  ~TestTable() {
    T::Meta().Unload();
    Tables::Remove(T::Meta());
  }
  TestTable(const TestTable&) = delete;
  TestTable& operator=(const TestTable&) = delete;
};
