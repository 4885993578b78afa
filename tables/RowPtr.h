#pragma once

#include <concepts>
#include <typeinfo>

[[noreturn]] void ThrowNoRow(const std::type_info& type);

// A row of a table, or none. Reading through none ends the callback that reads, with a line in the
// log. Rows stay where they are for the whole run, also when their table is loaded anew.
template <class T>
class RowPtr {
 public:
  RowPtr() = default;
  RowPtr(std::nullptr_t) {}
  RowPtr(const T* row) : row(row) {}
  // As one of its views.
  template <class Other>
  requires std::convertible_to<const Other*, const T*> RowPtr(const RowPtr<Other>& other)
      : row(other.Get()) {}

  explicit operator bool() const { return row; }
  const T& operator*() const {
    if (!row) ThrowNoRow(typeid(T));
    return *row;
  }
  const T* operator->() const { return &**this; }
  const T* Get() const { return row; }
  // The same row by its own class or another view; none when it is no such row.
  template <class Other>
  RowPtr<Other> As() const {
    return dynamic_cast<const Other*>(row);
  }
  bool operator==(const RowPtr&) const = default;

 private:
  const T* row = nullptr;
};
