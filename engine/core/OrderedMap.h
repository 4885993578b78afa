#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Values by text key that stay in the order in which they were put in: the first reward of a bundle
// is its main one. Small, so a search is a walk.
template <class Value>
class OrderedMap {
 public:
  using Entry = std::pair<std::string, Value>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> list) : entries(list) {}

  // Null when there is no such key.
  const Value* Find(std::string_view key) const {
    const auto found = std::find_if(entries.begin(), entries.end(),
                                    [&](const Entry& entry) { return entry.first == key; });
    return found == entries.end() ? nullptr : &found->second;
  }
  Value* Find(std::string_view key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
  bool Contains(std::string_view key) const { return Find(key); }
  // A new key goes last, with a fresh value.
  Value& operator[](std::string_view key) {
    if (Value* found = Find(key)) return *found;
    return entries.emplace_back(std::string(key), Value()).second;
  }
  void Remove(std::string_view key) {
    std::erase_if(entries, [&](const Entry& entry) { return entry.first == key; });
  }
  void Clear() { entries.clear(); }

  size_t size() const { return entries.size(); }
  bool empty() const { return entries.empty(); }
  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  bool operator==(const OrderedMap&) const = default;

 private:
  std::vector<Entry> entries;
};
